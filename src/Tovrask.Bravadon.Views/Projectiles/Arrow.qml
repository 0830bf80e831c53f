import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views

ProjectileWorldView {
    projectileObject: arrow
    projectileArcCurve: [0, 0, 0.5, 0.45, 1, -0.1] // heights in tiles, relative to the hand

    WorldObject {
        id: arrow
        pointsForward: true

        ImageComponent { x: -width / 2; y: -height / 2; source: "sprites/effects/Arrow.svg" }
    }
    PoolableComponent { numberOfInstances: 4; growsOnDemand: true }
}
