import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Figures"

// The champion comes out of the ground.
ChampionSpawnFxComponent {
    id: arrival

    required property Rig rig
    required property Puff dust

    blendType: FxComponent.Additive

    Director {
        asset: Timeline {
            PropertyTrack {
                target: arrival.rig.whole; property: "squash"; keys: [0, 0.1, 0.22, 1.2, 0.34, 0.92, 0.45, 1]
                adds: true
            }
            PropertyTrack {
                target: arrival.rig.whole; property: "reachY"; keys: [0, 10, 0.2, -30, 0.36, 0]; adds: true
            }
            ControlTrack { target: arrival.dust; ControlClip { duration: 0.6 } }
        }
    }
}
