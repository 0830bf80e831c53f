import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views

// A tile in flames.
TileModifierUnitWorldView {
    projectileObject: fire
    disappearDirector: end
    sortingOffset: 0.3 // drawn behind a champion who stands in it

    WorldObject {
        id: fire

        ImageComponent { anchors.centerIn: parent; source: "sprites/effects/Scorch.svg" }
        ImageComponent { id: flames; x: -50; y: -50; transformOrigin: Item.Bottom; source: "sprites/effects/Fire.svg" }
        Particles {
            y: -20
            sources: ["sprites/scenery/Ember.svg"]
            rate: 9
            area: Qt.size(80, 10)
            spread: 30
            speed: 70
            lifetime: 0.8
            size: 16
            opacities: [0, 1, 1, 0]
        }
    }
    Director {
        playsWhenEnabled: true
        endMode: Director.Loop
        asset: Timeline { PropertyTrack { target: flames; property: "scale"; keys: [0, 0.9, 0.2, 1.08, 0.45, 0.9] } }
    }
    Director {
        id: end
        asset: Timeline { PropertyTrack { target: fire; property: "opacity"; keys: [0, 1, 0.3, 0]; resets: true } }
    }
    PoolableComponent { growsOnDemand: true }
}
