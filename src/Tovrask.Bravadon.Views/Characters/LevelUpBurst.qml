import Host.Qt
import QtQuick
import Tovrask.Bravadon.Timeline
import "../Controls"
import "../Rewards"

// Light gathers at this point for 0.3 seconds, and bursts.
SceneObject {
    readonly property alias director: director

    Glow { id: light; size: 900; opacity: 0 }
    Glow { id: wave; size: 1100; opacity: 0; source: "sprites/rewards/Shockwave.svg" }
    StarBurst { id: stars; burst: 36; speed: 720; lifetime: 0.9; size: 44; spin: 120 }
    Label {
        id: words
        x: -width / 2
        width: 560
        opacity: 0
        key: "character.level_up"
        size: Theme.fontHuge
        color: Theme.gold
        alignment: Qt.AlignHCenter
    }
    Director {
        id: director
        asset: Timeline {
            PropertyTrack { target: light; property: "opacity"; keys: [0, 0, 0.3, 1, 0.8, 0]; resets: true }
            PropertyTrack { target: wave; property: "opacity"; keys: [0, 0, 0.3, 0, 0.34, 1, 0.85, 0]; resets: true }
            PropertyTrack { target: wave; property: "scale"; keys: [0.3, 0.2, 0.85, 1.2] }
            PropertyTrack {
                target: words; property: "opacity"; keys: [0, 0, 0.3, 0, 0.4, 1, 1, 1, 1.3, 0]; resets: true
            }
            PropertyTrack { target: words; property: "scale"; keys: [0.3, 0.3, 0.44, 1.2, 0.55, 1] }
            PropertyTrack { target: words; property: "y"; keys: [0.3, 60, 1.3, 0] }
            ControlTrack { target: stars; ControlClip { start: 0.3; duration: 1 } }
            PlayAudioEventTrack { PlayAudioEventClip { eventData: "audio/interface/Coins" } }
            PlayAudioEventTrack { PlayAudioEventClip { start: 0.28; eventData: "audio/rewards/NewCard" } }
        }
    }
}
