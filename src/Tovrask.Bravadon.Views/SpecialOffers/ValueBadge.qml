import Host.Qt
import QtQuick
import "../Controls"

// The value of an offer, in percent of its price.
SceneObject {
    id: badge

    property real size: 132
    readonly property alias label: amount

    width: size
    height: size
    rotation: -10

    Icon { anchors.fill: parent; source: "sprites/shop/Seal.svg"; colors: Theme.red }
    Label {
        id: amount; x: badge.size * 0.14; y: badge.size * 0.24; width: badge.size - 2 * x; height: badge.size * 0.32
        alignment: Qt.AlignCenter; size: badge.size * 0.27; color: Theme.glow
    }
    Label {
        x: badge.size * 0.13; y: badge.size * 0.53; width: badge.size - 2 * x; height: badge.size * 0.2
        alignment: Qt.AlignCenter; size: badge.size * 0.16; key: "shop.value"
    }
    Ornament {
        asset: Timeline { PropertyTrack { target: badge; property: "scale"; keys: [0, 1, 0.18, 1.1, 0.4, 1, 2.6, 1] } }
    }
}
