import Host.Qt
import QtQuick
import Tovrask.Bravadon.Timeline
import "../Controls"
import "../Effects"

Shot {
    skyTop: "#3f9cf5"
    skyLow: "#ffeec2"
    ground: "#7ed060"
    horizon: 690
    sky: [
        Rays { x: 360; y: 380; size: 1500; opacity: 0.6; secondsPerTurn: 70; tint: Theme.glow },
        Prop { name: "Cloud"; at: Qt.point(110, 230); scale: 1.3 },
        Prop { name: "Cloud"; at: Qt.point(620, 330); scale: 1.05 }
    ]

    Castle { x: 360; y: 700 }
    Prop { name: "Tree"; at: Qt.point(10, 810); scale: 1.5 }
    Prop { name: "Tree"; at: Qt.point(715, 810); scale: 1.5 }
    Extra { x: 215; y: 850; scale: 1.35; character: "IceSorcerer"; cheers: true }
    Extra { x: 500; y: 850; scale: 1.35; character: "LavaKnight"; cheers: true; isMirrored: true }
    Extra { x: 115; y: 985; scale: 1.65; character: "DesertRanger"; cheers: true }
    Extra { x: 610; y: 985; scale: 1.65; character: "LightPriest"; cheers: true; isMirrored: true }
    Extra { x: 360; y: 1010; scale: 2; character: "ForestBlademaster"; cheers: true }
    Confetti {
        x: 360
        y: -60
        burst: 0
        rate: 22
        area: Qt.size(900, 10)
        direction: 90
        speed: 500
        gravity: 160
        lifetime: 5
    }
    Director {
        playsWhenEnabled: true
        asset: Timeline {
            PlayAudioEventTrack { PlayAudioEventClip { start: 0.3; eventData: "audio/battle/Applause" } }
        }
    }
}
