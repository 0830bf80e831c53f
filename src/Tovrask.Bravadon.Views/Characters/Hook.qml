import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views

// A hook on a rope flies to an enemy and holds on to it. The effect ends when the enemy comes no closer. That is always
// before the end of the timeline.
ChampionHookFxComponent {
    blendType: FxComponent.Additive
    lineRenderer: rope
    endFxTransform: hook

    Director {
        asset: Timeline {
            ActiveTrack { target: rope; afterwards: ActiveTrack.Inactive; Clip { duration: 5 } }
            ActiveTrack { target: hook; afterwards: ActiveTrack.Inactive; Clip { duration: 5 } }
        }
    }

    Beam { id: rope; active: false; border: 6; source: "sprites/effects/Rope.svg" }
    SceneObject {
        id: hook
        active: false
        ImageComponent { anchors.centerIn: parent; source: "sprites/effects/Hook.svg" }
    }
}
