import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Figures"

// The champion was pushed, but could not be moved. So it turns over on the spot.
ChampionBounceFxComponent {
    id: bounce

    required property Rig rig

    blendType: FxComponent.Additive

    Director {
        asset: Timeline {
            // A full turn at a constant speed of 900 degrees per second.
            PropertyTrack {
                target: bounce.rig.torso; property: "swing"; keys: [[0, 0, 900], [0.4, 360, 900]]; adds: true
            }
            PropertyTrack { target: bounce.rig.whole; property: "reachY"; keys: [0, 0, 0.2, -40, 0.4, 0]; adds: true }
        }
    }
}
