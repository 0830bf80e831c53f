import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Figures"

// It flashes, shrinks back and stands again.
ChampionDamageFxComponent {
    id: hit

    required property Rig rig

    blendType: FxComponent.Additive
    priority: 50

    Director {
        asset: Timeline {
            PropertyTrack { target: hit.rig; property: "flash"; keys: [0, "#e0ffffff", 0.06, "#e0ffffff", 0.16, "#00ffffff"]; resets: true }
            PropertyTrack { target: hit.rig.whole; property: "squash"; keys: [0, 1, 0.05, 0.84, 0.17, 1.06, 0.26, 1]; resets: true }
            PropertyTrack { target: hit.rig.head; property: "swing"; keys: [0, 0, 0.06, -13, 0.26, 0]; resets: true }
        }
    }
}
