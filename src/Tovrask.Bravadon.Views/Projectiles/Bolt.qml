import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views

// A magic bolt, which bursts into sparks.
ProjectileWorldView {
    property alias size: bolt.worldScale

    projectileObject: bolt
    projectileArcCurve: [0, 0, 1, -0.1] // heights in tiles, relative to the hand
    disappearDirector: burst

    WorldObject {
        id: bolt
        pointsForward: true

        ImageComponent { id: ball; x: -width / 2; y: -height / 2; source: "sprites/effects/Bolt.svg" }
        Particles {
            sources: ["sprites/effects/Star.svg"]
            rate: 26
            speed: 24
            lifetime: 0.35
            size: 15
            sizes: [0, 1, 1, 0]
        }
        Particles {
            id: sparks
            sources: ["sprites/effects/Star.svg"]
            burst: 8
            speed: 170
            drag: 0.97
            lifetime: 0.4
            size: 20
            sizes: [0, 0.5, 0.3, 1, 1, 0]
        }
    }
    Director {
        id: burst
        asset: Timeline {
            duration: 0.45

            ActiveTrack { target: ball; afterwards: ActiveTrack.Active; Clip { duration: 0 } }
            ControlTrack { target: sparks; ControlClip { duration: 0.45 } }
        }
    }
    PoolableComponent { numberOfInstances: 4; growsOnDemand: true }
}
