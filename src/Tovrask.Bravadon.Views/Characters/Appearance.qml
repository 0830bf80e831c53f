import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Figures"

// The champion steps out of the shadows beside its victim.
ChampionTeleportFxComponent {
    id: appearance

    required property Rig rig

    blendType: FxComponent.Additive

    Director {
        asset: Timeline {
            PropertyTrack {
                target: appearance.rig; property: "flash"
                keys: [0, "#ff54329f", 0.12, "#ff54329f", 0.4, "#0054329f"]; resets: true
            }
            PropertyTrack {
                target: appearance.rig.whole; property: "squash"; keys: [0, 1.7, 0.14, 0.85, 0.28, 1.05, 0.36, 1]
                resets: true
            }
            ControlTrack { target: smoke; ControlClip { duration: 0.6 } }
        }
    }
    Particles {
        id: smoke
        y: -50
        sources: ["sprites/effects/Shade.svg"]
        burst: 10
        area: Qt.size(50, 90)
        speed: 120
        drag: 0.9
        lifetime: 0.5
        size: 36
        sizes: [0, 0.6, 0.3, 1, 1, 0.3]
        opacities: [0, 0.9, 0.5, 0.8, 1, 0]
    }
}
