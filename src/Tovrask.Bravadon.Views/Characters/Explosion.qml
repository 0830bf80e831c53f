import Host.Qt
import QtQuick
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views

ChampionExplodedFxComponent {
    blendType: FxComponent.Additive

    Director {
        asset: Timeline {
            ActiveTrack { target: ball; afterwards: ActiveTrack.Inactive; Clip { duration: 0.4 } }
            // The ball grows fast at first, and slower towards the end.
            PropertyTrack { target: ball; property: "scale"; keys: [[0, 0.3, 14], [0.4, 2.2, 0]] }
            PropertyTrack { target: ball; property: "opacity"; keys: [0, 1, 0.2, 0.9, 0.4, 0] }
            ControlTrack { target: smoke; ControlClip { duration: 0.7 } }
            PlayAudioEventTrack { PlayAudioEventClip { eventData: "audio/battle/HeavyHit" } }
        }
    }

    ImageComponent { id: ball; x: -width / 2; y: -90; active: false; source: "sprites/effects/Flare.svg" }
    Particles {
        id: smoke
        y: -40
        sources: ["sprites/effects/Dust.svg"]
        burst: 12
        area: Qt.size(40, 40)
        speed: 260
        drag: 0.97
        lifetime: 0.6
        size: 46
        sizes: [0, 0.6, 0.4, 1, 1, 0.5]
        opacities: [0, 1, 0.5, 0.9, 1, 0]
    }
}
