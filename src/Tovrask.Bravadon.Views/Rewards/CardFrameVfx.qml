pragma ComponentBehavior: Bound

import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views

CardFrameVfxUiView {
    id: frame

    property color light
    property real way: 0 // how far the first light has moved around the frame: 0 and 1 are the upper left corner

    run: run

    width: 200
    height: 280

    function clamp(value: real, highest: real): real { return Math.max(0, Math.min(value, highest)) }

    Repeater {
        model: 2

        Glow {
            required property int index
            readonly property real lap: 2 * (frame.width + frame.height)
            readonly property real distance: (frame.way + index / 2) % 1 * lap

            // Moves the light along the four sides, one after the other.
            x: frame.clamp(Math.min(distance, lap - frame.height - distance), frame.width) - size / 2
            y: frame.clamp(Math.min(distance - frame.width, lap - distance), frame.height) - size / 2
            size: 110
            light: frame.light
        }
    }
    Director {
        id: run
        playsWhenEnabled: true
        endMode: Director.Loop
        asset: Timeline { PropertyTrack { target: frame; property: "way"; keys: [0, 0, 2.4, 1] } }
    }
}
