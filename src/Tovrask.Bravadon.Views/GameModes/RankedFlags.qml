import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

// Two flags that unroll from the upper corners of their parent.
TournamentEntryDecorationView {
    id: view

    property real unrolled: 0

    particlesHolder: particles
    showDirector: unroll
    hideDirector: rollUp
    anchors.fill: parent

    component Flag: ImageComponent {
        id: flag

        property real unrolled

        width: 84
        height: 250
        opacity: Math.min(1, 4 * unrolled)
        source: "sprites/home/Flag.svg"
        colors: Theme.red
        transform: Scale { yScale: flag.unrolled }
    }

    Flag { unrolled: view.unrolled }
    Flag { x: view.width - width; unrolled: view.unrolled }
    // The view puts the particles of the game mode here.
    SceneObject { id: particles; active: false; x: view.width / 2; y: view.height }
    Director {
        id: unroll
        asset: Timeline {
            PropertyTrack { target: view; property: "unrolled"; keys: [0, 0, 0.3, 1.12, 0.45, 0.96, 0.55, 1] }
        }
    }
    Director {
        id: rollUp
        asset: Timeline { PropertyTrack { target: view; property: "unrolled"; keys: [0, 1, 0.08, 1.06, 0.3, 0] } }
    }
}
