import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views

// A switch with a knob that slides. The switch is green when it is on.
ToggleComponent {
    id: toggle

    readonly property real overhang: 4 // how far the knob reaches beyond the ends of the switch

    toggleOnTimeline: on
    toggleOffTimeline: off
    clickedAudio: "audio/interface/Button"
    width: 128
    height: 64

    ImageComponent {
        anchors.fill: parent
        source: "sprites/shared/Switch.svg"
        colors: Theme.well
    }
    ImageComponent {
        anchors.fill: parent
        opacity: toggle.value
        source: "sprites/shared/Switch.svg"
        colors: Theme.green
    }
    ImageComponent {
        id: knob
        x: -toggle.overhang + toggle.value * (toggle.width - width + 2 * toggle.overhang)
        y: -6
        width: 74
        height: 74
        source: "sprites/shared/Knob.svg"
    }

    Director {
        id: on
        asset: Timeline {
            PropertyTrack { target: toggle; property: "value"; keys: [0, 0, 0.12, 1.06, 0.2, 1] }
            PropertyTrack { target: knob; property: "scale"; keys: [0, 1, 0.08, 0.88, 0.2, 1.08, 0.28, 1] }
        }
    }
    Director {
        id: off
        asset: Timeline {
            PropertyTrack { target: toggle; property: "value"; keys: [0, 1, 0.12, -0.06, 0.2, 0] }
            PropertyTrack { target: knob; property: "scale"; keys: [0, 1, 0.08, 0.88, 0.2, 1.08, 0.28, 1] }
        }
    }
}
