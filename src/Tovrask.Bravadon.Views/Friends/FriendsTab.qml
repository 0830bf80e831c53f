import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

// The common part of both friends tabs: a list, and above it a button for adding friends.
Item {
    id: tab

    property bool hasCamp: false
    readonly property alias list: list
    readonly property alias addButton: add

    anchors.fill: parent

    Backdrop {}
    Camp { visible: tab.hasCamp }
    SafeColumn {
        id: safe

        RowList {
            id: list
            x: Theme.margin
            y: banner.y + banner.height
            width: Theme.pageWidth
            height: safe.height - y
            orientation: Qt.Vertical
            spacing: Theme.gapTiny
            padding: Theme.gapSmall
        }
        Panel {
            id: banner
            x: Theme.margin
            y: Theme.tabsBottom + Theme.gap
            width: Theme.pageWidth
            height: 168

            // The light behind the picture ends at the edge of the panel.
            Item {
                x: 8; y: 8; width: 230; height: banner.height - 26
                clip: true

                Rays { x: 96; y: 80; size: 300; opacity: 0.55; turns: false }
            }
            Icon {
                id: friends; x: Theme.gap + 6; y: -6; size: 156; source: "sprites/friends/Friends.svg"
                transformOrigin: Item.Bottom
            }
            Paragraph {
                x: 200; y: Theme.gap; width: add.x - x - Theme.gapSmall; height: 116; key: "friend.slogan"
                size: Theme.fontSmall; alignment: Qt.AlignVCenter
            }
            Button {
                id: add; x: banner.width - width - Theme.margin; y: 32; width: 230; look: Button.Yellow
                key: "friend.add"; icon: "sprites/friends/Add.svg"
            }
        }
    }
    Ornament {
        asset: Timeline {
            PropertyTrack {
                target: friends; property: "rotation"; keys: [0, 0, 0.3, -4, 0.7, 4, 1.1, -2, 1.4, 0, 5, 0]
            }
        }
    }
}
