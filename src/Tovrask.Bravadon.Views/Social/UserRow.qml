import QtQuick
import Tovrask.Bravadon.Views
import "../Avatars"
import "../Controls"

// A player in a list. Items inside it are placed in a row at the right end.
//   UserRow { acceptButton: yes; RowButton { id: yes; look: Button.Green; icon: "sprites/symbols/Chosen.svg" } }
SocialUserCellUiView {
    id: row

    property real leftRoom: 0 // free width for a number before the avatar
    property bool hasTrophies: true
    property bool hasSecondLine: hasTrophies || guild.text !== "" // If true, the name moves up.
    default property alias trailing: end.data
    readonly property alias secondLine: guild

    nameText: name
    guildNameText: guild
    trophiesText: trophies
    playerAvatarBaseUiView: avatar
    viewUserButton: profile

    children: [
        Plate { anchors.fill: parent; colors: row.isCurrentPlayer ? Theme.blue : Theme.plate },
        Pressable {
            id: profile
            width: end.x - Theme.gapSmall
            height: row.height - Theme.plateEdge

            PlayerAvatar {
                id: avatar; x: Theme.gapSmall + row.leftRoom; anchors.verticalCenter: parent.verticalCenter
                size: 88
            }
            Icon {
                active: row.isOnline || row.isCurrentPlayer; x: avatar.x - 2; y: avatar.y; size: 30
                source: "sprites/friends/Online.svg"
            }
            Label {
                id: name
                x: avatar.x + avatar.size + Theme.gap
                y: profile.height / 2 - (row.hasSecondLine ? 42 : 22)
                width: profile.width - x
                height: 44
                alignment: Qt.AlignVCenter
            }
            Icon {
                id: cup; active: row.hasTrophies; x: name.x; y: profile.height / 2 + 4; size: 32
                source: "sprites/ranks/Trophy.svg"
            }
            Label {
                id: trophies; active: row.hasTrophies; x: cup.x + cup.size + 4; y: cup.y; width: 68; height: 32
                size: Theme.fontSmall; color: Theme.gold; alignment: Qt.AlignVCenter
            }
            Label {
                id: guild
                x: row.hasTrophies ? trophies.x + trophies.width + Theme.gapTiny : name.x
                y: cup.y
                width: profile.width - x
                height: 32
                size: Theme.fontSmall
                color: Theme.soft
                alignment: Qt.AlignVCenter
            }
        },
        Row {
            id: end; x: row.width - width - Theme.gapSmall - 2; y: (profile.height - height) / 2
            spacing: Theme.gapSmall
        }
    ]
}
