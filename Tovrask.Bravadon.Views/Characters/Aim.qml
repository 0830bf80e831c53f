import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Figures"

// At whom an ability is aimed: a mark closes around the enemy, then the light of the caster's origin strikes it.
ChampionAbilityAimFxComponent {
    id: aim

    required property Rig rig

    readonly property OriginLight light: OriginLight { character: aim.rig.character }

    blendType: FxComponent.Additive
    lineRenderer: streak
    endFxTransform: enemy

    Director {
        asset: Timeline {
            ActiveTrack { target: enemy; afterwards: ActiveTrack.Inactive; Clip { duration: 0.8 } }
            PropertyTrack { target: mark; property: "scale"; keys: [[0, 1.9, -6], [0.3, 1, 0], [0.8, 1.1, 0]] }
            PropertyTrack { target: mark; property: "rotation"; keys: [0, -60, 0.3, 0, 0.8, 0] }
            PropertyTrack { target: mark; property: "opacity"; keys: [0, 0, 0.1, 1, 0.6, 1, 0.8, 0] }
            ActiveTrack { target: streak; afterwards: ActiveTrack.Inactive; Clip { start: 0.28; duration: 0.42 } }
            PropertyTrack { target: streak; property: "opacity"; keys: [0.28, 1, 0.5, 1, 0.7, 0] }
        }
    }

    Beam { id: streak; active: false; source: "sprites/effects/Streak.svg"; colors: aim.light.colors }
    SceneObject {
        id: enemy
        active: false

        ImageComponent { id: mark; x: -75; y: -75; source: "sprites/effects/Mark.svg"; colors: aim.light.colors }
    }
}
