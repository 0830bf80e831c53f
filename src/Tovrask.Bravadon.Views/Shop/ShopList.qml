import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

// The list scrolls under the bars at the top and the bottom. Because of the paddings, the bars do not cover the first
// and the last cell.
ShopListUiView {
    id: list

    property real topPadding: Theme.gap
    property real bottomPadding: Theme.gapLarge
    readonly property real spare: height - offers.height // free height below the last offer

    scrollView: area
    cellHolder: flow

    ScrollArea {
        id: area
        anchors.fill: parent
        orientation: Qt.Vertical
        content: offers

        Item {
            id: offers
            width: list.width
            height: flow.y + flow.height + list.bottomPadding

            Flow {
                id: flow; x: (list.width - width) / 2; y: list.topPadding; width: Theme.pageWidth
                spacing: Theme.gap
            }
        }
    }
    Director {
        playsWhenEnabled: true
        asset: Timeline {
            PropertyTrack { target: area; property: "opacity"; keys: [0, 0, 0.14, 1] }
            PropertyTrack { target: area; property: "scale"; keys: [0, 0.96, 0.14, 1.005, 0.22, 1] }
        }
    }
}
