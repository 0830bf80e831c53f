import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

// A text that appears when a champion takes a critical hit. The point (0, 0) is the left end of its health bar.
PoolableTimelineComponent {
    z: 5000 // above the bars
    playableDirector: burst
    numberOfInstances: 4
    growsOnDemand: true

    Item {
        id: call
        x: 30

        ImageComponent { anchors.centerIn: parent; width: 80; height: 56; source: "sprites/effects/Critical.svg" }
        LocalizedText {
            anchors.centerIn: parent
            key: "battle.critical"
            font.pixelSize: 30
            font.weight: Font.Black
            color: Theme.gold
            outlineColor: Theme.ink
            outlineWidth: 4
        }
    }
    Director {
        id: burst
        asset: Timeline {
            PropertyTrack { target: call; property: "y"; keys: [0, 104, 0.12, 94, 0.6, 86] }
            PropertyTrack { target: call; property: "scale"; keys: [0, 0.2, 0.07, 1.25, 0.16, 1, 0.6, 0.9] }
            PropertyTrack { target: call; property: "rotation"; keys: [0, -25, 0.1, -4, 0.6, -8] }
            PropertyTrack { target: call; property: "opacity"; keys: [0, 1, 0.48, 1, 0.6, 0] }
        }
    }
}
