import QtQuick
import Host.Qt

// A boat that rocks around (0, 0), the middle of its waterline. Its children stand on the deck.
SceneObject {
    default property alias crew: deck.data

    Item {
        id: hull

        Thing { at: "58,-50"; scale: 0.9; source: "sprites/dungeon/Sail.svg" }
        Item { id: deck; x: -40; y: -56 }
        Thing { at: "0,10"; source: "sprites/dungeon/Hull.svg" }
    }

    Ornament {
        asset: Timeline {
            PropertyTrack { target: hull; property: "rotation"; keys: [0, -2.5, 1.6, 2.5, 3.2, -2.5] }
            PropertyTrack { target: hull; property: "y"; keys: [0, 0, 0.8, -5, 1.6, 0, 2.4, -5, 3.2, 0] }
        }
    }
}
