import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"
import "../Rewards"

GuildsJoinInvitesStateUiView {
    backButton: page.closeButton
    invitations: list
    guildAvailableCellPrefab: RowTemplate { cellSize: 112; GuildRow { hasStanding: false } }
    guildUnavailableCellPrefab: RowTemplate { cellSize: 112; GuildRow { hasStanding: false; isAvailable: false } }
    anchors.fill: parent

    GuildPage {
        id: page
        titleKey: "guild.invitations"
        hasCamp: list.spare > 220

        Showcase { height: 170; Icon { x: -size / 2; y: -size / 2; size: 140; source: "sprites/symbols/Scroll.svg" } }
        Label { y: 176; width: parent.width; key: "guild.invitations_hint"; alignment: Qt.AlignHCenter }
        RowList { id: list; anchors { fill: parent; topMargin: 230 } orientation: Qt.Vertical; spacing: Theme.gapTiny }
    }
}
