import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views

// A cloud that snows on whoever stands below.
TileModifierUnitWorldView {
    projectileObject: storm
    disappearDirector: end

    WorldObject {
        id: storm

        ImageComponent { x: -48; y: -12; width: 96; height: 24; source: "sprites/shared/Shadow.svg" }
        Particles {
            y: -84
            sources: ["sprites/scenery/Snow.svg"]
            rate: 34
            area: Qt.size(84, 16)
            direction: 90
            spread: 30
            speed: 130
            lifetime: 0.55
            size: 13
            opacities: [0, 0, 0.2, 1, 0.8, 1, 1, 0]
        }
        ImageComponent { id: cloud; x: -54; y: -138; width: 108; height: 48; opacity: 0.85; source: "sprites/scenery/Cloud.svg" }
    }
    Director {
        playsWhenEnabled: true
        endMode: Director.Loop
        asset: Timeline { PropertyTrack { target: cloud; property: "rotation"; keys: [0, -3, 0.5, 3, 1, -3] } }
    }
    Director {
        id: end
        asset: Timeline { PropertyTrack { target: storm; property: "opacity"; keys: [0, 1, 0.3, 0]; resets: true } }
    }
    PoolableComponent { numberOfInstances: 1; growsOnDemand: true }
}
