import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Figures"

// Shows the enemy at which an ability is aimed. Light in the colour of the caster's origin strikes the enemy, while a
// mark closes around it.
ChampionAbilityAimFxComponent {
    id: aim

    required property Rig rig

    readonly property OriginLight light: OriginLight { character: aim.rig.character }

    blendType: FxComponent.Additive
    lineRenderer: streak
    endFxTransform: enemy

    Director {
        asset: Timeline {
            ActiveTrack { target: enemy; afterwards: ActiveTrack.Inactive; Clip { duration: 0.55 } }
            // The third number of each key is the speed at this moment.
            PropertyTrack { target: mark; property: "scale"; keys: [[0, 1.5, -6], [0.1, 1, 0], [0.55, 1.1, 0]] }
            PropertyTrack { target: mark; property: "rotation"; keys: [0, -30, 0.1, 0, 0.55, 0] }
            PropertyTrack { target: mark; property: "opacity"; keys: [0, 0, 0.04, 1, 0.35, 1, 0.55, 0] }
            ActiveTrack { target: streak; afterwards: ActiveTrack.Inactive; Clip { duration: 0.42 } }
            PropertyTrack { target: streak; property: "opacity"; keys: [0, 1, 0.22, 1, 0.42, 0] }
        }
    }

    Beam { id: streak; active: false; source: "sprites/effects/Streak.svg"; colors: aim.light.colors }
    SceneObject {
        id: enemy
        active: false

        ImageComponent {
            id: mark; anchors.centerIn: parent; source: "sprites/effects/Mark.svg"; colors: aim.light.colors
        }
    }
}
