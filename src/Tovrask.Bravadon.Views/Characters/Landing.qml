import Host.Qt
import QtQuick
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views
import "../Figures"

// A champion dangles from the player's finger, and lands on its tile.
RagdollFxPlayer {
    id: landing

    required property Rig rig
    required property Puff dust
    required property ChampionWorldView view

    idleDirector: idle
    landDirector: land

    Director {
        id: idle
        endMode: Director.Loop
        asset: Timeline {
            PropertyTrack {
                target: landing.rig.whole; property: "swing"; keys: [0, -7, 0.45, 7, 0.9, -7]; resets: true
            }
            PropertyTrack {
                target: landing.rig.leftFoot; property: "swing"; keys: [0, 24, 0.3, -16, 0.6, 24, 0.9, 24]
                resets: true
            }
            PropertyTrack {
                target: landing.rig.rightFoot; property: "swing"; keys: [0, -16, 0.3, 24, 0.6, -16, 0.9, -16]
                resets: true
            }
            PropertyTrack {
                target: landing.rig.weaponHand; property: "swing"; keys: [0, -20, 0.45, 10, 0.9, -20]; resets: true
            }
        }
    }
    Director {
        id: land
        asset: Timeline {
            // Each key is [time, height, speed]. The champion falls faster and faster.
            PropertyTrack {
                target: landing.rig.whole; property: "reachY"; keys: [[0, -120, 0], [0.16, 0, 900]]; resets: true
            }
            PropertyTrack {
                target: landing.rig.whole; property: "squash"
                keys: [0, 1.15, 0.16, 1.1, 0.22, 0.72, 0.34, 1.1, 0.44, 1]; resets: true
            }
            // Turns the champion from the camera to the enemy. Muted if the champion looks at the enemy already.
            PropertyTrack {
                name: "Turn"; target: landing.view; property: "localAngles"
                keys: [0, Qt.vector3d(0, 180, 0), 0.5, Qt.vector3d(0, 180, 0), 0.7, Qt.vector3d(0, 0, 0)]
            }
            ControlTrack { target: landing.dust; ControlClip { start: 0.16; duration: 0.55 } }
            PlayAudioEventTrack { PlayAudioEventClip { start: 0.15; eventData: "audio/battle/Landing" } }
        }
    }
}
