import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Figures"

// The champion becomes enraged.
EnrageFxComponent {
    id: fury

    required property Rig rig

    blendType: FxComponent.Additive

    Director {
        asset: Timeline {
            PropertyTrack {
                target: fury.rig; property: "flash"
                keys: [0, "#00ff4030", 0.12, "#a0ff4030", 0.3, "#30ff4030", 0.4, "#90ff4030", 0.6, "#00ff4030"]
                resets: true
            }
            PropertyTrack {
                target: fury.rig.whole; property: "squash"; keys: [0, 1, 0.12, 0.88, 0.26, 1.16, 0.45, 1]
                adds: true
            }
        }
    }
}
