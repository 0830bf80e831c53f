import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Figures"

ChampionJumpFxComponent {
    id: leap

    required property Rig rig

    blendType: FxComponent.Additive

    Director {
        asset: Timeline {
            PropertyTrack {
                target: leap.rig.whole; property: "squash"
                keys: [0, 1, 0.08, 0.8, 0.2, 1.15, 0.45, 1, 0.52, 0.82, 0.65, 1]; adds: true
            }
            PropertyTrack {
                target: leap.rig.whole; property: "reachY"; keys: [0, 0, 0.08, 0, 0.28, -80, 0.5, 0, 0.65, 0]
                adds: true
            }
        }
    }
}
