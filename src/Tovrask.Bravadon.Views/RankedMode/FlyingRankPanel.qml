import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

FlyingRankPanelUiView {
    id: panel

    property real flown: 0 // the progress of the flight; a timeline changes it to 1
    readonly property alias picture: picture

    badge: picture
    rankText: name
    width: 340
    height: 400

    RankBadge {
        id: picture
        x: (panel.destination.x - size / 2) * panel.flown
        y: (panel.destination.y - size / 2) * panel.flown * panel.flown
        size: panel.width
        scale: 1 - 0.84 * panel.flown
        glow: 1 - panel.flown
    }
    Label {
        id: name; x: (panel.width - width) / 2; y: picture.size; width: 540; opacity: 1 - 3 * panel.flown
        size: Theme.fontTitle; alignment: Qt.AlignHCenter
    }
}
