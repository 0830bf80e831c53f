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
        hasCamp: list.spare > 220 // if there is space for the camp below the rows

        Showcase {
            id: top
            height: 170

            Icon { x: -size / 2; y: -size / 2; size: 140; source: "sprites/symbols/Scroll.svg" }
        }
        Label {
            id: hint; y: top.height + Theme.gapTiny; width: parent.width; height: 54; key: "guild.invitations_hint"
            alignment: Qt.AlignHCenter
        }
        RowList {
            id: list; y: hint.y + hint.height; width: parent.width; height: parent.height - y
            orientation: Qt.Vertical; spacing: Theme.gapTiny
        }
    }
}
