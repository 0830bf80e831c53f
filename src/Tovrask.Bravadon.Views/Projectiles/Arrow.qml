import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views

ProjectileWorldView {
    projectileObject: arrow
    projectileArcCurve: [0, 0, 0.5, 0.45, 1, -0.1]

    WorldObject {
        id: arrow
        pointsForward: true
        ImageComponent { x: -30; y: -8; source: "sprites/effects/Arrow.svg" }
    }
    PoolableComponent { numberOfInstances: 4; growsOnDemand: true }
}
