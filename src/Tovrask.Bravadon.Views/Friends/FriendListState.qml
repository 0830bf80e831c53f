import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"
import "../Social"

FriendListStateUiView {
    scroller: tab.list
    addFriendsButton: tab.addButton
    separatorCellPrefab: RowTemplate { cellSize: 60; HeadingRow {} }
    onlineUserCellPrefab: RowTemplate { cellSize: 112; OnlineFriendRow {} }
    offlineUserCellPrefab: RowTemplate { cellSize: 112; UserRow {} }
    emptyUserCellPrefab: RowTemplate { cellSize: 84; NoteRow { icon: "sprites/symbols/Player.svg" } }
    discordButtonSocialCellPrefab: RowTemplate {
        cellSize: 124

        DiscordButtonSocialCellUiView {
            id: row

            discordButton: talk

            Well { anchors.fill: parent }
            Paragraph {
                x: Theme.margin; y: Theme.gapSmall; width: talk.x - x - Theme.gap; height: row.height - 2 * y
                key: "friend.nobody_online"; size: Theme.fontSmall; color: Theme.soft; alignment: Qt.AlignVCenter
            }
            Button {
                id: talk; x: row.width - width - Theme.gap; y: 22; width: 220; height: 80; look: Button.Blue
                key: "options.discord"; icon: "sprites/symbols/Talk.svg"
            }
        }
    }

    anchors.fill: parent

    FriendsTab { id: tab }
}
