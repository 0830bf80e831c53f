import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"
import "../Social"

GuildJoinRequestsPopupStateUiView {
    hasOverlayBackground: true
    closeButton: popup.closeButton
    rejectAllButton: declineAll
    requests: list
    noRequestsText: nobody
    userCellPrefab: RowTemplate { cellSize: 112; ApplicantRow {} }
    anchors.fill: parent

    Popup {
        id: popup
        titleKey: "guild.requests"
        buttons: Button { id: declineAll; width: 340; look: Button.Red; key: "guild.decline_all" }

        Well {
            width: parent.width
            height: 540

            RowList {
                id: list; orientation: Qt.Vertical; spacing: Theme.gapTiny
                anchors { fill: parent; margins: Theme.gapSmall }
            }
            EmptyNotice { id: nobody; active: false; icon: "sprites/symbols/Scroll.svg"; key: "guild.no_requests" }
        }
    }
}
