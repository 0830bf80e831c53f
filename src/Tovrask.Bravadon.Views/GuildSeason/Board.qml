import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"
import "../Guilds"
import "../Social"

// The common part of the guild leaderboards: a title, then the child items, then the list.
Item {
    id: board

    property bool hasTabs
    property real footerHeight: 0
    default property alias head: column.data
    property alias footer: foot.data
    readonly property alias title: ribbon.label
    readonly property alias list: list
    readonly property alias spinner: spinner
    readonly property alias beta: beta
    readonly property alias emptyNotice: nothing

    anchors.fill: parent

    Backdrop {}
    SafeColumn {
        id: safe

        Column {
            id: column
            x: Theme.margin
            y: board.hasTabs ? Theme.tabsBottom + 8 : 60
            width: Theme.pageWidth
            spacing: Theme.gapSmall

            Item {
                width: column.width
                height: ribbon.height - Theme.gap

                Ribbon { id: ribbon; x: (column.width - width) / 2; width: 460; colors: Theme.red }
                BetaTag { id: beta }
            }
        }
        Item {
            id: body
            x: Theme.margin
            y: column.y + column.height + Theme.gap
            width: Theme.pageWidth
            height: safe.height - y - board.footerHeight

            RowList { id: list; anchors.fill: parent; orientation: Qt.Vertical; spacing: Theme.gapTiny }
            EmptyNotice {
                id: nothing; active: false; icon: "sprites/symbols/Podium.svg"; key: "guild_arena.empty_board"
            }
            Spinner { id: spinner; active: false; anchors.centerIn: parent }
        }
        Item { id: foot; x: Theme.margin; y: body.y + body.height }
    }
    Director {
        playsWhenEnabled: true
        asset: Timeline {
            PropertyTrack { target: ribbon; property: "scale"; keys: [0, 0.5, 0.16, 1.08, 0.3, 1] }
            PropertyTrack { target: body; property: "opacity"; keys: [0, 0, 0.25, 1] }
        }
    }
}
