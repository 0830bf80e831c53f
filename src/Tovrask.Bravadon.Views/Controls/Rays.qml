import Host.Qt
import QtQuick

// Light that turns slowly around this point.
SceneObject {
    id: light

    property real size: 1000
    property color tint: Theme.gold
    property real secondsPerTurn: 24
    property bool turns: true

    ImageComponent {
        id: picture
        x: -light.size / 2
        y: -light.size / 2
        width: light.size
        height: light.size
        maxPixels: 640
        source: "sprites/shared/Rays.svg"
        colors: Theme.toneOf(light.tint)
    }
    Ornament {
        playsWhenEnabled: light.turns
        asset: Timeline {
            // Each key is [time, angle, speed]. The same speed in both keys makes a steady turn.
            PropertyTrack {
                target: picture
                property: "rotation"
                keys: [[0, 0, 360 / light.secondsPerTurn], [light.secondsPerTurn, 360, 360 / light.secondsPerTurn]]
            }
        }
    }
}
