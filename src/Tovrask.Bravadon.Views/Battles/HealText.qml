import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

// A text that rises from a healed champion. The point (0, 0) is the left end of its health bar.
PoolableTimelineComponent {
    z: 4000 // above the bars
    playableDirector: rise
    numberOfInstances: 4
    growsOnDemand: true

    LocalizedText {
        id: call
        x: 30 - width / 2
        key: "battle.heal"
        font.pixelSize: 28
        font.weight: Font.Black
        color: Theme.good
        outlineColor: Theme.ink
        outlineWidth: 4
    }
    Director {
        id: rise
        asset: Timeline {
            PropertyTrack { target: call; property: "y"; keys: [0, 90, 0.55, 68] }
            PropertyTrack { target: call; property: "scale"; keys: [0, 0.4, 0.1, 1.1, 0.18, 1] }
            PropertyTrack { target: call; property: "opacity"; keys: [0, 1, 0.4, 1, 0.55, 0] }
        }
    }
}
