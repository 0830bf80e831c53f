import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

// Two flags that unroll from the upper corners of their parent.
TournamentEntryDecorationView {
    id: view

    property real unrolled: 0

    particlesHolder: air
    showDirector: unroll
    hideDirector: rollUp
    anchors.fill: parent

    component Flag: ImageComponent {
        property real unrolled

        width: 84
        height: 250
        opacity: Math.min(1, 4 * unrolled)
        source: "sprites/home/Flag.svg"
        colors: Theme.red
    }

    Flag { id: left; unrolled: view.unrolled; transform: Scale { yScale: view.unrolled } }
    Flag { x: view.width - width; unrolled: view.unrolled; transform: Scale { yScale: view.unrolled } }
    SceneObject { id: air; active: false; x: view.width / 2; y: view.height }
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
