import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views

// The artifact appears above its champion in a burst of light, and goes down into it.
ArtifactActivationView {
    artifactIcon: icon
    uiView: place
    worldview: ground
    activateTimeline: activate

    WorldObject {
        id: ground
        ImageComponent { id: pillar; x: -55; y: -206; transformOrigin: Item.Bottom; source: "sprites/effects/Pillar.svg"; colors: ({main: "#ffc53a", light: "#fff6c8"}) }
    }
    SceneObject {
        id: place

        SceneObject {
            id: flight
            ImageComponent { id: rays; x: -80; y: -80; width: 160; height: 160; source: "sprites/battle/Rays.svg" }
            ImageComponent { id: icon; x: -36; y: -36; width: 72; height: 72; keepsShape: true }
        }
    }
    Director {
        id: activate
        asset: Timeline {
            duration: 1.35
            PropertyTrack { target: flight; property: "y"; keys: [0, -90, 0.22, -172, 0.85, -180, 1.2, -60] }
            PropertyTrack { target: flight; property: "scale"; keys: [0, 0.2, 0.16, 1.25, 0.28, 1, 0.9, 1, 1.2, 0.35] }
            PropertyTrack { target: flight; property: "opacity"; keys: [0, 1, 1.05, 1, 1.2, 0] }
            PropertyTrack { target: rays; property: "rotation"; keys: [0, 0, 1.2, 60] }
            PropertyTrack { target: rays; property: "opacity"; keys: [0, 0, 0.2, 1, 0.8, 1, 1, 0] }
            PropertyTrack { target: pillar; property: "scale"; keys: [0.95, 0.2, 1.1, 1, 1.35, 1.1] }
            PropertyTrack { target: pillar; property: "opacity"; keys: [0, 0, 0.94, 0, 0.96, 1, 1.1, 1, 1.35, 0] }
        }
    }
}
