import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views

// A sheet of ice on a tile. The battle turns each sheet in a random direction.
TileModifierUnitWorldView {
    projectileObject: ice
    disappearDirector: end
    sortingOffset: 16 // drawn behind everybody on the board

    WorldObject {
        id: ice
        isFlat: true

        ImageComponent {
            id: cover; anchors.centerIn: parent; width: 116; height: 116; source: "sprites/effects/Ice.svg"
        }
    }
    Director {
        playsWhenEnabled: true
        asset: Timeline {
            // The ice appears when the curse of the artifact Frost Bell strikes the board, after 1.2 seconds.
            PropertyTrack { target: cover; property: "scale"; keys: [0, 0, 1.2, 0, 1.4, 1.08, 1.55, 1] }
            PropertyTrack { target: cover; property: "opacity"; keys: [0, 0, 1.2, 0, 1.3, 0.5] }
        }
    }
    Director {
        id: end
        asset: Timeline { PropertyTrack { target: ice; property: "opacity"; keys: [0, 1, 0.5, 0]; resets: true } }
    }
    PoolableComponent { growsOnDemand: true }
}
