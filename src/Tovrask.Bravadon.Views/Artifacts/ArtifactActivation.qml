import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

// Light falls on the champion, and its artifact rises above it. The effect is short, because champions soon leave their
// tiles.
ArtifactActivationView {
    artifactIcon: icon
    uiView: place
    worldview: ground
    activateTimeline: activate

    WorldObject {
        id: ground
        ImageComponent {
            id: pillar
            x: -width / 2; y: -206; transformOrigin: Item.Bottom
            source: "sprites/effects/Pillar.svg"; colors: ({main: Theme.gold, light: Theme.glow})
        }
    }
    SceneObject {
        id: place

        SceneObject {
            id: flight
            ImageComponent {
                id: rays; anchors.centerIn: parent; width: 160; height: 160; source: "sprites/battle/Rays.svg"
            }
            Icon { id: icon; anchors.centerIn: parent; size: 72 }
        }
    }
    Director {
        id: activate
        asset: Timeline {
            PropertyTrack { target: pillar; property: "scale"; keys: [0, 0.3, 0.12, 1.05, 0.5, 1.15] }
            PropertyTrack { target: pillar; property: "opacity"; keys: [0, 1, 0.2, 1, 0.5, 0] }
            // Each of these keys is a time, a position and the speed at this moment.
            PropertyTrack { target: flight; property: "y"; keys: [[0, -50, -600], [0.22, -125, 0], [1, -150, 0]] }
            PropertyTrack { target: flight; property: "scale"; keys: [0, 0.2, 0.16, 1.25, 0.28, 1] }
            PropertyTrack { target: flight; property: "opacity"; keys: [0, 1, 0.75, 1, 1, 0] }
            PropertyTrack { target: rays; property: "rotation"; keys: [0, 0, 1, 60] }
            PropertyTrack { target: rays; property: "opacity"; keys: [0, 0, 0.2, 1, 0.6, 1, 0.9, 0] }
        }
    }
}
