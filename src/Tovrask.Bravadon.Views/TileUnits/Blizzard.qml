import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views

// A patch of ice from which the snow whirls up.
TileModifierUnitWorldView {
    projectileObject: storm
    disappearDirector: end
    sortingOffset: 15 // drawn behind everybody on the board

    WorldObject {
        id: storm

        ImageComponent { id: ice; x: -52; y: -28; source: "sprites/effects/Frost.svg" }
        Particles {
            y: -14
            sources: ["sprites/scenery/Snow.svg"]
            rate: 22
            area: Qt.size(84, 22)
            direction: -70
            spread: 50
            speed: 75
            lifetime: 0.7
            size: 10
            opacities: [0, 0, 0.2, 1, 0.6, 1, 1, 0]
        }
    }
    Director {
        playsWhenEnabled: true
        endMode: Director.Loop
        asset: Timeline { PropertyTrack { target: ice; property: "scale"; keys: [0, 0.92, 0.5, 1.04, 1, 0.92] } }
    }
    Director {
        id: end
        asset: Timeline { PropertyTrack { target: storm; property: "opacity"; keys: [0, 1, 0.3, 0]; resets: true } }
    }
    PoolableComponent { growsOnDemand: true }
}
