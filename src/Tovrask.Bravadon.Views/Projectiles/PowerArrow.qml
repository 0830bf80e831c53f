import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views

// The arrow of a ranger's ability. It flies low and leaves a glowing trail.
ProjectileWorldView {
    projectileObject: arrow

    WorldObject {
        id: arrow
        pointsForward: true

        ImageComponent { x: -74; y: -height / 2; source: "sprites/effects/Trail.svg" }
        ImageComponent { x: -width / 2; y: -height / 2; width: 84; height: 22; source: "sprites/effects/Arrow.svg" }
        Particles {
            sources: ["sprites/effects/Star.svg"]
            rate: 40
            area: Qt.size(30, 10)
            speed: 40
            lifetime: 0.4
            size: 16
            sizes: [0, 1, 1, 0]
        }
    }
    PoolableComponent { numberOfInstances: 2; growsOnDemand: true }
}
