import Host.Qt
import QtQuick
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views
import "../Figures"

// The champion is thrown back, falls, and leaves a cloud of dust. Then it is invisible, until it is resurrected or its
// view is used again.
ChampionDeathFxComponent {
    id: death

    required property Rig rig
    required property SceneObject shadow

    priority: 0 // Only the resurrection is more important, with the priority -1.

    Director {
        endMode: Director.Hold
        asset: Timeline {
            duration: 0.95
            PropertyTrack {
                target: death.rig; property: "flash"; keys: [0, "#b0ffffff", 0.07, "#b0ffffff", 0.2, "#00ffffff"]
                resets: true
            }
            PropertyTrack {
                target: death.rig.whole; property: "swing"; keys: [0, 0, 0.12, -16, 0.42, -88, 0.5, -80, 0.58, -88]
                resets: true
            }
            PropertyTrack {
                target: death.rig.whole; property: "reachY"; keys: [0, 0, 0.16, -34, 0.42, -6, 0.5, -14, 0.58, -6]
                resets: true
            }
            PropertyTrack { target: death.rig.whole; property: "reachX"; keys: [0, 0, 0.42, 22]; resets: true }
            PropertyTrack {
                target: death.rig.head; property: "swing"; keys: [0, 0, 0.2, 22, 0.44, -14, 0.56, 0]; resets: true
            }
            PropertyTrack { target: death.rig.weaponHand; property: "swing"; keys: [0, 0, 0.4, 70]; resets: true }
            PlayAudioEventTrack { PlayAudioEventClip { start: 0.05; eventData: "audio/battle/Death" } }
            ActiveTrack { target: death.rig; afterwards: ActiveTrack.Active; Clip { duration: 0.78 } }
            ActiveTrack { target: death.shadow; afterwards: ActiveTrack.Active; Clip { duration: 0.78 } }
            ControlTrack { target: dust; ControlClip { start: 0.72; duration: 0.23 } }
        }
    }

    Puff { id: dust }
}
