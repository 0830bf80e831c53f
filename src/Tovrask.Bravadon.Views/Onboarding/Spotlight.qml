import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

SpotlightComponent {
    transitionDirector: transition
    introDirector: intro
    outroDirector: outro
    holeTransform: spot
    anchors.fill: parent

    RectSpotlightMeshComponent {
        id: dark
        active: false
        anchors.fill: parent
        color: Theme.scrim
        alphaDropoff: spot.width * 0.22
        isRound: true
        hole: clear

        SceneObject {
            id: spot
            width: 300
            height: 300

            // Only this part is fully clear. Its edge is soft.
            Item { id: clear; anchors.centerIn: parent; width: spot.width * 0.5; height: width }
        }
    }

    // `intro` and `outro` show and hide a spot that stays. `transition` shows a spot only for a moment.
    Director {
        id: intro
        clock: Director.Unscaled
        asset: Timeline {
            ActiveTrack { target: dark; afterwards: ActiveTrack.Active; Clip { duration: 0.5 } }
            PropertyTrack { target: dark; property: "opacity"; keys: [0, 0, 0.25, 1] }
            PropertyTrack { target: clear; property: "scale"; keys: [0, 5, 0.35, 0.92, 0.5, 1] }
        }
    }
    Director {
        id: outro
        clock: Director.Unscaled
        asset: Timeline {
            ActiveTrack { target: dark; afterwards: ActiveTrack.Inactive; Clip { duration: 0.2 } }
            PropertyTrack { target: dark; property: "opacity"; keys: [0, 1, 0.2, 0] }
        }
    }
    Director {
        id: transition
        clock: Director.Unscaled
        asset: Timeline {
            ActiveTrack { target: dark; afterwards: ActiveTrack.Inactive; Clip { duration: 1.4 } }
            PropertyTrack { target: dark; property: "opacity"; keys: [0, 0, 0.2, 1, 1.1, 1, 1.4, 0] }
            PropertyTrack { target: clear; property: "scale"; keys: [0, 4, 0.3, 0.92, 0.42, 1] }
        }
    }
}
