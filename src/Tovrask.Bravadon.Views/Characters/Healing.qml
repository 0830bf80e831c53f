import Host.Qt
import QtQuick
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views

ChampionHealedFxComponent {
    blendType: FxComponent.Additive

    Director {
        asset: Timeline {
            ControlTrack { target: sparks; ControlClip { duration: 0.8 } }
            PlayAudioEventTrack { PlayAudioEventClip { eventData: "audio/battle/Heal" } }
        }
    }

    Particles {
        id: sparks
        y: -30
        sources: ["sprites/effects/Heal.svg"]
        burst: 5
        area: Qt.size(70, 50)
        speed: 60
        direction: -90
        spread: 20
        lifetime: 0.7
        size: 18
        sizes: [0, 0, 0.25, 1, 1, 0.6]
        opacities: [0, 1, 0.6, 1, 1, 0]
    }
}
