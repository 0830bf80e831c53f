import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Figures"

// The champion is pushed back, and dust flies up.
KnockbackFxComponent {
    id: shove

    required property Rig rig

    blendType: FxComponent.Additive

    Director {
        asset: Timeline {
            PropertyTrack {
                target: shove.rig.whole; property: "swing"; keys: [0, 0, 0.08, -24, 0.4, -16, 0.6, 0]; adds: true
            }
            ControlTrack { target: dust; ControlClip { duration: 0.8 } }
        }
    }
    Puff { id: dust }
}
