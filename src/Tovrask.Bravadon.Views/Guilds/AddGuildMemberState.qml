import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"
import "../Social"

AddGuildMemberStateUiView {
    backButton: back
    guildPanelButton: guild
    closeButton: page.closeButton
    guildInfoPanelUiView: panel
    searchForUsersPanel: search
    searchHint: hint
    guildMemberCellPrefab: RowTemplate { cellSize: 112; CandidateRow {} }
    previousOpponentsSeparatorCellPrefab: RowTemplate { cellSize: 60; HeadingRow {} }
    anchors.fill: parent

    Page {
        id: page
        titleKey: "guild.invite"

        Button { id: back; y: 18; width: 84; height: 80; icon: "sprites/symbols/Back.svg" }
        Pressable {
            id: guild
            x: back.width + Theme.gapSmall
            width: parent.width - x
            height: 120

            Plate { anchors.fill: parent }
            GuildInfoPanel { id: panel }
        }
        Label {
            y: guild.height + 8; width: parent.width; key: "guild.invite_hint"; size: Theme.fontSmall
            color: Theme.soft; alignment: Qt.AlignHCenter
        }
        SearchPanel {
            id: search
            y: guild.height + 52
            height: parent.height - y - Theme.bottomBarRoom - Theme.gap
            hintKey: "guild.player_hint"
            nothingFoundKey: "guild.no_players"

            EmptyNotice {
                id: hint; active: false; anchors.verticalCenterOffset: 50; icon: "sprites/friends/Friends.svg"
                key: "add_friend.hint"
            }
        }
    }
}
