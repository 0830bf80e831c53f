import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views

// Magic shimmers around the feet of a champion that carries an artifact.
ArtifactAppliedView {
    showTimeline: appear
    parentBone: Bone.Root
    sortingOffset: 0.3 // behind its champion

    ImageComponent {
        id: ring
        x: -width / 2; y: -height / 2; width: 132; height: 56
        source: "sprites/effects/Ring.svg"
        colors: ({main: "#8a4dff", light: "#eadcff"})
    }
    Particles {
        playsWhenEnabled: true
        sources: ["sprites/effects/Star.svg"]
        rate: 5
        area: Qt.size(104, 30)
        speed: 50
        lifetime: 0.9
        size: 16
        sizes: [0, 0.2, 0.3, 1, 1, 0.1]
    }
    // The ring appears when ArtifactActivation ends. Both start at the same time.
    Director {
        id: appear
        asset: Timeline { PropertyTrack { target: ring; property: "scale"; keys: [0, 0, 1.1, 0, 1.3, 1.3, 1.45, 1] } }
    }
    Director {
        playsWhenEnabled: true
        endMode: Director.Loop
        asset: Timeline { PropertyTrack { target: ring; property: "opacity"; keys: [0, 0.55, 0.6, 0.95, 1.2, 0.55] } }
    }
}
