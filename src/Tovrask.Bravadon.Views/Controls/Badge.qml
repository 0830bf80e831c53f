import Host.Qt
import QtQuick

// A red mark at the upper right corner of its parent. It draws the player's attention.
SceneObject {
    id: badge

    readonly property alias label: label

    x: parent.width - width + Theme.gapSmall
    y: -Theme.gapSmall
    width: Math.max(height, label.implicitWidth + Theme.gap)
    height: 40

    ImageComponent { anchors.fill: parent; border: 19; source: "sprites/shared/Badge.svg"; colors: Theme.red }
    Label { id: label; anchors.centerIn: parent; anchors.verticalCenterOffset: -1; size: Theme.fontSmall }
    Director {
        playsWhenEnabled: true
        asset: Timeline { PropertyTrack { target: badge; property: "scale"; keys: [0, 0, 0.16, 1.3, 0.3, 1] } }
    }
}
