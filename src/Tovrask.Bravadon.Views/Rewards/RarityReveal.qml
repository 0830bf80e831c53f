import Host.Qt
import QtQuick
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views
import Tovrask.Timeline
import "../Effects"

// A burst of light around the position of this item. The light comes `moment` seconds after the start of the animation.
RarityRevealUiView {
    id: reveal

    property real moment: 0

    commonVFXDirector: common
    rareVFXDirector: rare
    legendaryVFXDirector: legendary
    mythicVFXDirector: mythic

    Glow { id: wave; size: 1500; opacity: 0; light: reveal.glowColor; source: "sprites/rewards/Shockwave.svg" }
    Sparkles {
        id: few; area: Qt.size(400, 600); burst: 30; speed: 900; drag: 0.9; size: 50; lifetime: 1.2
        startColor: reveal.glowColor
    }
    Sparkles {
        id: many; area: Qt.size(700, 1100); burst: 60; rate: 30; duration: 1.5; speed: 500; drag: 0.9; size: 60
        lifetime: 1.3; startColor: reveal.glowColor
    }
    Confetti { id: fromLeft; x: -370; y: 200; direction: -80; speed: 1300; playsWhenEnabled: false }
    Confetti { id: fromRight; x: 370; y: 200; direction: -100; speed: 1300; playsWhenEnabled: false }

    Director {
        id: burst
        asset: Timeline {
            duration: 1.8
            // Each key is [time, scale, speed].
            PropertyTrack { target: wave; property: "scale"; keys: [[0, 0.2, 4], [0.6, 1.2, 0]] }
            PropertyTrack { target: wave; property: "opacity"; keys: [0, 0, 0.04, 1, 0.6, 0] }
            ControlTrack { target: few; ControlClip { duration: 1.8 } }
            PlayAudioEventTrack { PlayAudioEventClip { start: 0.01; eventData: "audio/rewards/NewCard" } }
        }
    }
    Director {
        id: common
        asset: Timeline { SequenceTrack { target: burst; SequenceClip { start: reveal.moment; duration: 1.8 } } }
    }
    Director {
        id: rare
        asset: Timeline {
            SequenceTrack { target: burst; SequenceClip { start: reveal.moment; duration: 1.8 } }
            ControlTrack { target: many; ControlClip { start: reveal.moment; duration: 3.4 } }
        }
    }
    Director {
        id: legendary
        asset: Timeline {
            SequenceTrack { target: burst; SequenceClip { start: reveal.moment; duration: 1.8 } }
            SequenceTrack { target: mythic; SequenceClip { duration: reveal.moment + 4 } }
        }
    }
    Director {
        id: mythic // A mythic card also plays the common effect.
        asset: Timeline {
            ControlTrack { target: many; ControlClip { start: reveal.moment; duration: 3.4 } }
            ControlTrack { target: fromLeft; ControlClip { start: reveal.moment + 0.1; duration: 3.9 } }
            ControlTrack { target: fromRight; ControlClip { start: reveal.moment + 0.1; duration: 3.9 } }
            PlayAudioEventTrack {
                PlayAudioEventClip { start: reveal.moment + 0.3; eventData: "audio/rewards/FlipLegendary" }
            }
        }
    }
}
