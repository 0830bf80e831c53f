import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

GuildLeavePopupStateUiView {
    hasOverlayBackground: true
    closeButton: popup.closeButton
    cancelButton: stay
    leaveGuildButton: leave
    popupTitleText: popup.title
    popupMessageText: message
    anchors.fill: parent

    Popup {
        id: popup
        buttons: [
            Button { id: stay; key: "button_cancel" },
            Button { id: leave; isCostly: true; look: Button.Red }
        ]

        Icon { anchors.horizontalCenter: parent.horizontalCenter; size: 150; source: "sprites/symbols/WhiteFlag.svg" }
        Paragraph { id: message; alignment: Qt.AlignHCenter }
    }
}
