import Host.Qt
import QtQuick
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views
import "../Figures"

ChampionResurrectFxComponent {
    id: resurrection

    required property Rig rig

    priority: -1 // The smallest priority wins, so this effect replaces the death effect.

    Director {
        asset: Timeline {
            PropertyTrack {
                target: resurrection.rig; property: "flash"
                keys: [0, "#ffffe9a0", 0.3, "#ffffe9a0", 0.7, "#00ffe9a0"]; resets: true
            }
            PropertyTrack {
                target: resurrection.rig.whole; property: "reachY"; keys: [0, 30, 0.35, -26, 0.7, 0]; resets: true
            }
            PropertyTrack {
                target: resurrection.rig.whole; property: "squash"; keys: [0, 0.3, 0.35, 1.15, 0.7, 1]; resets: true
            }
            PlayAudioEventTrack { PlayAudioEventClip { eventData: "audio/battle/Heal" } }
        }
    }
}
