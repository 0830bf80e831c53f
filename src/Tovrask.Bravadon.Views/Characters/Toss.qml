import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Figures"

// The champion is thrown into the air and falls back.
KnockupFxComponent {
    id: toss

    required property Rig rig

    blendType: FxComponent.Additive

    Director {
        asset: Timeline {
            // Each key is [time, height, speed]. When the champion hits the ground, the speed changes from 900 to 0.
            PropertyTrack {
                target: toss.rig.whole; property: "reachY"
                keys: [[0, 0, -900], [0.34, -110, 0], [0.68, 0, 900, 0], [0.8, -14, 0], [0.9, 0, 0]]
                adds: true
            }
            PropertyTrack {
                target: toss.rig.whole; property: "swing"; keys: [0, 0, 0.34, 22, 0.68, -10, 0.9, 0]; adds: true
            }
            PropertyTrack {
                target: toss.rig.whole; property: "squash"; keys: [0, 0.85, 0.1, 1.12, 0.66, 1, 0.72, 0.8, 0.9, 1]
                adds: true
            }
            ControlTrack { target: dust; ControlClip { start: 0.66; duration: 0.6 } }
        }
    }
    Puff { id: dust }
}
