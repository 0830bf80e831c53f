import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

HeroDetailsTutorialUiView {
    id: view

    property real way: 0 // position of the gift: 0 at the start of its flight, 1 at the end

    collectedRewardImage: gift
    collectedRewardTimeline: flight
    upgradeTimeline: upgrade
    anchors.fill: parent

    Icon {
        id: gift
        active: false
        x: view.flightStart.x + (view.flightEnd.x - view.flightStart.x) * view.way - size / 2
        y: view.flightStart.y + (view.flightEnd.y - view.flightStart.y) * view.way - size / 2
        size: 160
        scale: 1 - 0.6 * view.way
    }
    Rectangle { id: flash; anchors.fill: parent; color: Theme.glow; opacity: 0 }

    Director {
        id: flight
        asset: Timeline {
            PropertyTrack { target: view; property: "way"; keys: [0, 0, 0.2, -0.1, 0.7, 1] }
            SignalTrack {
                target: view
                Signal { start: 0.7; method: "OnCollectFreeDuplicatesSignal" }
                Signal { start: 0.9; method: "OnFillHeroUpgradeBarSignal" }
                Signal { start: 1.4; method: "OnTutorialProgressSignalReceived" }
            }
        }
    }
    Director {
        id: upgrade
        asset: Timeline { PropertyTrack { target: flash; property: "opacity"; keys: [0, 0, 0.15, 0.7, 0.8, 0] } }
    }
}
