import Host.Qt
import QtQuick
import "../Controls"

// One picture of the story with its caption. Its content is designed for 720 by 1280 units. The camera slowly moves
// closer.
SceneObject {
    id: shot

    property alias key: caption.key
    property color skyTop
    property color skyLow
    property color ground
    property real horizon: 760
    property alias sky: sky.data // the items behind the ground
    default property alias content: land.data

    // The sky and the ground are wider than the design, so that they also fill the screen of a tablet.
    component Background: Rectangle { x: -200; width: 1120 }

    active: false
    anchors.fill: parent

    Rectangle { anchors.fill: parent; color: shot.skyTop }
    Item {
        id: world
        x: (shot.width - width) / 2
        y: (shot.height - height) * 0.6
        width: Theme.phoneWidth
        height: 1280

        Background {
            height: shot.horizon + 2 // ends behind the ground, so that no gap can be visible
            gradient: Gradient {
                GradientStop { position: 0; color: shot.skyTop }
                GradientStop { position: 1; color: shot.skyLow }
            }
        }
        Item { id: sky }
        Background {
            y: shot.horizon
            height: 1600 - y
            gradient: Gradient {
                GradientStop { position: 0; color: shot.ground }
                GradientStop { position: 0.7; color: Qt.darker(shot.ground, 1.7) }
            }
        }
        Item { id: land }
    }
    ImageComponent { anchors.fill: parent; maxPixels: 256; source: "sprites/shared/Vignette.svg" }
    Shade { y: shot.height - height; height: 340; rotation: 180 } // behind the caption
    PhoneColumn {
        id: safe

        Label {
            id: caption
            x: 44
            y: safe.height - height - 90
            width: Theme.phoneWidth - 2 * x
            height: 170
            wraps: true
            lineSpacing: 0.92
            size: Theme.fontLarge + 2
            alignment: Qt.AlignCenter
        }
    }
    Rectangle { id: curtain; anchors.fill: parent; color: Theme.night }

    Director {
        playsWhenEnabled: true
        asset: Timeline {
            PropertyTrack { target: curtain; property: "opacity"; keys: [0, 1, 0.5, 0] }
            PropertyTrack { target: caption; property: "opacity"; keys: [0.3, 0, 0.8, 1] }
            // Each key is [time, size, speed]. The camera slows down at the end.
            PropertyTrack { target: world; property: "scale"; keys: [[0, 1, 0.02], [7, 1.07, 0]] }
        }
    }
}
