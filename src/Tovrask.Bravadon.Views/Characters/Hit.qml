import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Figures"

// The champion takes damage: a blow lands somewhere on its body, and the champion flashes and shrinks for a moment.
ChampionDamageFxComponent {
    id: hit

    required property Rig rig

    blendType: FxComponent.Additive

    component Blow: Director {
        id: blow

        required property Rig rig
        required property ImageComponent impact
        property point place
        property real tilt: 0

        asset: Timeline {
            PropertyTrack {
                target: blow.rig; property: "flash"; keys: [0, "#50ffffff", 0.04, "#50ffffff", 0.1, "#00ffffff"]
                resets: true
            }
            PropertyTrack {
                target: blow.rig.whole; property: "squash"; keys: [0, 1, 0.05, 0.86, 0.17, 1.05, 0.26, 1]
                adds: true
            }
            PropertyTrack { target: blow.rig.head; property: "swing"; keys: [0, 0, 0.06, -13, 0.26, 0]; adds: true }
            ActiveTrack { target: blow.impact; afterwards: ActiveTrack.Inactive; Clip { duration: 0.18 } }
            PropertyTrack { target: blow.impact; property: "x"; keys: [0, blow.place.x - blow.impact.width / 2] }
            PropertyTrack { target: blow.impact; property: "y"; keys: [0, blow.place.y - blow.impact.height / 2] }
            PropertyTrack { target: blow.impact; property: "rotation"; keys: [0, blow.tilt] }
            PropertyTrack { target: blow.impact; property: "scale"; keys: [0, 0.25, 0.05, 0.65, 0.11, 0.5, 0.18, 0.2] }
        }
    }
    // Each time, one of these three blows is chosen at random.
    Blow { rig: hit.rig; impact: impact; place: Qt.point(14, -74) }
    Blow { rig: hit.rig; impact: impact; place: Qt.point(-8, -58); tilt: 30 }
    Blow { rig: hit.rig; impact: impact; place: Qt.point(4, -94); tilt: -25 }

    ImageComponent { id: impact; active: false; source: "sprites/effects/Impact.svg" }
}
