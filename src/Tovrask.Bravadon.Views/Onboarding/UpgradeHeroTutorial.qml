import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

UpgradeHeroTutorialUiView {
    id: view

    active: false
    continueButton: anywhere
    transitionInTimeline: enter
    heroButtonTutorialTimeline: toHero
    transitionOutTimeline: leave
    anchors.fill: parent

    Rectangle { anchors.fill: parent; color: Theme.scrim }
    TapToContinue { id: hint; anchors.centerIn: parent }
    ButtonComponent { id: anywhere; anchors.fill: parent; clickedAudio: "audio/interface/Button" }

    Director {
        id: enter
        asset: Timeline {
            PropertyTrack { target: view; property: "opacity"; keys: [0, 0, 0.3, 1] }
            PropertyTrack { target: hint; property: "opacity"; keys: [0.6, 0, 0.8, 1] }
        }
    }
    Director {
        id: toHero
        asset: Timeline { PropertyTrack { target: hint; property: "opacity"; keys: [0, 1, 0.2, 0] } }
    }
    Director {
        id: leave
        asset: Timeline { PropertyTrack { target: view; property: "opacity"; keys: [0, 1, 0.2, 0] } }
    }
}
