import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

// A list of a guild's members, with their number above it.
Item {
    id: members

    readonly property alias countText: count
    readonly property alias list: list
    readonly property RowTemplate memberRow: RowTemplate { cellSize: 108; GuildMemberRow {} }

    width: parent.width

    Label {
        id: count; x: Theme.gapSmall; width: members.width - 2 * x; height: 48; color: Theme.gold
        alignment: Qt.AlignCenter
    }
    Well {
        y: count.height
        width: members.width
        height: members.height - y

        // A pale picture below the last member, if there is enough free space.
        Icon {
            visible: size > 100
            x: (members.width - size) / 2
            y: list.y + list.height - (list.spare + size) / 2
            size: Math.min(list.spare - 2 * Theme.gap, 340)
            opacity: 0.1
            source: "sprites/navigation/Guild.svg"
        }
        RowList {
            id: list; orientation: Qt.Vertical; spacing: Theme.gapTiny
            anchors { fill: parent; margins: Theme.gapSmall }
        }
    }
}
