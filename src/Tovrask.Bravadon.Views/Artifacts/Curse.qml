import Host.Qt
import QtQuick
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views

// A curse falls on the board: its artifact rises from a circle, and the circle spreads.
ArtifactAppliedView {
    id: curse

    property string source
    property var colors: ({main: "#8a3fd0", light: "#f0a8ff"})

    showTimeline: fall
    autoDestroy: true

    WorldObject {
        sortingOffset: 20 // behind all figures
        ImageComponent {
            id: wave; x: -width / 2; y: -height / 2; source: "sprites/effects/Ring.svg"; colors: curse.colors
        }
    }
    WorldObject {
        sortingOffset: -20 // in front of all figures
        SceneObject {
            id: flight
            ImageComponent {
                x: -width / 2; y: -150; width: 140; height: 240
                source: "sprites/effects/Pillar.svg"; colors: curse.colors
            }
            ImageComponent {
                anchors.centerIn: parent; width: 100; height: 100; keepsShape: true; source: curse.source
            }
        }
    }
    Director {
        id: fall
        asset: Timeline {
            duration: 1.7
            PropertyTrack { target: flight; property: "y"; keys: [0, 0, 0.3, -120, 1.1, -130, 1.3, 10] }
            PropertyTrack { target: flight; property: "scale"; keys: [0, 0.2, 0.2, 1.3, 0.35, 1, 1.1, 1.1, 1.3, 0.5] }
            PropertyTrack { target: flight; property: "opacity"; keys: [0, 1, 1.2, 1, 1.32, 0] }
            // Each of these keys is a time, a scale and the speed at this moment.
            PropertyTrack {
                target: wave; property: "scale"; keys: [[0, 0.1, 3], [0.4, 0.9, 0], [1.25, 0.9, 0], [1.7, 4.5, 3]]
            }
            PropertyTrack { target: wave; property: "opacity"; keys: [0, 0.9, 1.3, 0.9, 1.7, 0] }
            PlayAudioEventTrack { PlayAudioEventClip { start: 1.2; eventData: "audio/interface/Thunder" } }
        }
    }
}
