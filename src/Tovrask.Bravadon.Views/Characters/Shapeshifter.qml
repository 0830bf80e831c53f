import Host.Qt
import QtQuick
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views

// A striker that turns into a wolf when it is transfigured.
Striker {
    id: champion
    transfiguredCharacter: "Wolf"

    ChampionTransfigureFxComponent {
        priority: 5 // less than the priority of an ability, so that the change is also visible during an ability

        Director {
            asset: Timeline {
                PropertyTrack {
                    target: champion.rig; property: "flash"; keys: [0, "white", 0.4, "#00ffffff"]; resets: true
                }
                PropertyTrack {
                    target: champion.rig.whole; property: "squash"; keys: [0, 0.6, 0.18, 1.25, 0.4, 1]; resets: true
                }
                PlayAudioEventTrack { PlayAudioEventClip { eventData: "audio/battle/Artifact" } }
            }
        }
    }
}
