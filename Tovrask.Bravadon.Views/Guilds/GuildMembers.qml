import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

// The list of a guild's members below their number.
Item {
    id: members

    readonly property alias countText: count
    readonly property alias list: list
    readonly property RowTemplate memberRow: RowTemplate { cellSize: 108; GuildMemberRow {} }

    width: parent.width

    Label { id: count; x: Theme.gapSmall; width: members.width - 2 * x; height: 48; color: Theme.gold; alignment: Qt.AlignCenter }
    Well {
        y: count.height
        width: members.width
        height: members.height - y

        Icon { anchors.centerIn: parent; size: Math.min(parent.height * 0.6, 340); opacity: 0.1; source: "sprites/navigation/Guild.svg" }
        RowList { id: list; anchors { fill: parent; margins: Theme.gapSmall } orientation: Qt.Vertical; spacing: Theme.gapTiny }
    }
}
