import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views

ChampionHookFxComponent {
    blendType: FxComponent.Additive
    lineRenderer: rope
    endFxTransform: claw

    Director {
        asset: Timeline {
            ActiveTrack { target: rope; afterwards: ActiveTrack.Inactive; Clip { duration: 5 } }
            ActiveTrack { target: claw; afterwards: ActiveTrack.Inactive; Clip { duration: 5 } }
        }
    }

    Beam { id: rope; active: false; border: 6; source: "sprites/effects/Rope.svg" }
    SceneObject {
        id: claw
        active: false
        ImageComponent { x: -17; y: -17; source: "sprites/effects/Hook.svg" }
    }
}
