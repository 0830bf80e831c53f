import QtQuick
import Tovrask.Bravadon.Views
import "../Avatars"
import "../Controls"

GuildsChatBaseMessageCellUiView {
    id: cell

    property bool isOwn: false

    // A text in the line above the message.
    component Detail: Label { y: Theme.gapSmall; height: 32; size: Theme.fontSmall; alignment: Qt.AlignVCenter }

    messageButton: tap
    avatarBaseUiView: avatar
    senderNicknameText: name
    guildRoleText: role
    timestampText: age
    messageText: words
    onlineIcon: online

    Pressable {
        id: tap
        width: cell.width
        height: cell.height - 8

        Plate {
            id: bubble
            x: cell.isOwn ? avatar.x - width - Theme.gapSmall : avatar.x + avatar.size + Theme.gapSmall
            width: words.width + 2 * Theme.margin
            height: tap.height
            colors: cell.isOwn ? Theme.deepened(Theme.blue) : Theme.plate

            Detail { id: name; x: Theme.margin; width: Math.min(implicitWidth, 250); color: Theme.gold }
            Detail {
                id: role; x: name.x + name.width + Theme.gapSmall; width: age.x - x - Theme.gapSmall
                color: Theme.soft
            }
            Detail {
                id: age; x: bubble.width - width - Theme.margin; width: 156; color: Theme.faint
                alignment: Qt.AlignRight | Qt.AlignVCenter
            }
            ChatText { id: words; x: Theme.margin; y: name.y + name.height + 2 }
        }
        PlayerAvatar { id: avatar; x: cell.isOwn ? tap.width - size - Theme.gapTiny : Theme.gapTiny; y: 4; size: 84 }
        Icon { id: online; x: avatar.x - 2; y: avatar.y; size: 28; source: "sprites/friends/Online.svg" }
    }
}
