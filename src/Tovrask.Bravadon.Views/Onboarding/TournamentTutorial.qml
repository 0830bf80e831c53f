import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

TournamentTutorialUiView {
    id: view

    championDragHintDelay: 0.4
    battleButtonHintDelays: [0.4, 2, 3]
    upgradeHeroButtonHintDelay: 0.8
    invisibleRaycastTop: top
    invisibleRaycastSides: sides
    invisibleRaycastBottom: bottom
    invisibleRaycastFull: full
    dimIntroTimeline: dimIn
    dimOutroTimeline: dimOut
    overlayMesh: dark
    sortingOrder: 16 // right above the bars
    anchors.fill: parent

    SafeArea { id: safe }
    TutorialOverlayMeshComponent {
        id: dark; active: false; anchors.fill: parent; color: Qt.alpha(Theme.night, 0.6); alphaDropoff: 70
    }
    // These areas block touches on the parts of the TournamentState that do not belong to a lesson.
    PointerArea { id: top; active: false; width: view.width; height: safe.y + 246 } // headerHeight of TournamentState
    SceneObject {
        id: sides
        active: false

        // as wide as the buttons and the score beside the board
        PointerArea { id: leftSide; width: safe.x + 80; height: view.height }
        PointerArea { x: view.width - width; width: leftSide.width; height: view.height }
    }
    PointerArea {
        id: bottom; active: false; y: view.height - height; width: view.width
        height: safe.below + Theme.bottomBarRoom
    }
    PointerArea { id: full; active: false; anchors.fill: parent }

    Director {
        id: dimIn
        asset: Timeline {
            ActiveTrack { target: dark; afterwards: ActiveTrack.Active; Clip { duration: 0.3 } }
            PropertyTrack { target: dark; property: "opacity"; keys: [0, 0, 0.3, 1] }
        }
    }
    Director {
        id: dimOut
        asset: Timeline {
            ActiveTrack { target: dark; afterwards: ActiveTrack.Inactive; Clip { duration: 0.2 } }
            PropertyTrack { target: dark; property: "opacity"; keys: [0, 1, 0.2, 0] }
        }
    }
}
