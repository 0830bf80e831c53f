import Host.Qt
import QtQuick
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views

// A champion that leaps at the enemy and strikes. The blow lands after 0.3 seconds.
Champion {
    id: champion

    ChampionAttackFxComponent {
        priority: 20 // An ability and a death have smaller priorities, so they interrupt the attack.

        Director {
            asset: Timeline {
                PropertyTrack {
                    target: champion.lunge; property: "distance"
                    keys: [0, 0, 0.2, -0.12, 0.3, 0.3, 0.38, 0.26, 0.55, 0]; resets: true
                }
                PropertyTrack {
                    target: champion.rig.torso; property: "swing"; keys: [0, 0, 0.2, -14, 0.3, 17, 0.4, 14, 0.55, 0]
                    resets: true
                }
                PropertyTrack {
                    target: champion.rig.whole; property: "squash"
                    keys: [0, 1, 0.18, 0.92, 0.28, 1.09, 0.36, 0.96, 0.55, 1]; resets: true
                }
                PropertyTrack {
                    target: champion.rig.weaponHand; property: "swing"
                    keys: [0, 0, 0.2, -48, 0.31, 92, 0.4, 84, 0.55, 0]; resets: true
                }
                PropertyTrack {
                    target: champion.rig.weaponHand; property: "reachX"; keys: [0, 0, 0.2, 2, 0.3, 12, 0.55, 0]
                    resets: true
                }
                PropertyTrack {
                    target: champion.rig.weaponHand; property: "reachY"; keys: [0, 0, 0.2, -34, 0.3, -4, 0.55, 0]
                    resets: true
                }
                PropertyTrack {
                    target: champion.rig.offHand; property: "reachX"; keys: [0, 0, 0.2, 8, 0.3, -10, 0.55, 0]
                    resets: true
                }
                PlayAudioEventTrack { PlayAudioEventClip { start: 0.22; eventData: "audio/battle/Strike" } }
                ActiveTrack { target: slash; afterwards: ActiveTrack.Inactive; Clip { start: 0.25; duration: 0.17 } }
                PropertyTrack { target: slash; property: "rotation"; keys: [0.25, -50, 0.33, 14, 0.42, 26] }
                PropertyTrack { target: slash; property: "opacity"; keys: [0.25, 0.95, 0.33, 0.9, 0.42, 0] }
            }
        }

        ImageComponent { id: slash; x: -42; y: -126; active: false; source: "sprites/effects/Slash.svg" }
    }

    // The champion swings its weapon in a full circle at each strike of its ability.
    ChampionInstantAttackFxComponent {
        blendType: FxComponent.Additive

        Director {
            asset: Timeline {
                // Each key is [time, angle, speed]. The same speed in both keys makes a steady turn.
                PropertyTrack {
                    target: champion.rig.weaponHand; property: "swing"; keys: [[0, 0, 860], [0.42, 360, 860]]
                    adds: true
                }
                PropertyTrack {
                    target: champion.rig.torso; property: "swing"; keys: [0, 0, 0.1, -12, 0.3, 12, 0.42, 0]
                    adds: true
                }
                ActiveTrack { target: whirl; afterwards: ActiveTrack.Inactive; Clip { duration: 0.42 } }
                PropertyTrack { target: whirl; property: "rotation"; keys: [[0, -90, 860], [0.42, 270, 860]] }
                PropertyTrack { target: whirl; property: "opacity"; keys: [0, 0, 0.05, 0.95, 0.32, 0.9, 0.42, 0] }
                PlayAudioEventTrack { PlayAudioEventClip { start: 0.05; eventData: "audio/battle/Strike" } }
            }
        }

        Item {
            y: -56
            transform: Scale { yScale: 0.6 } // makes the circle look parallel to the ground

            SceneObject {
                id: whirl
                active: false
                ImageComponent { x: -56; y: -82; source: "sprites/effects/Slash.svg" }
            }
        }
    }

    Surge { rig: champion.rig }
}
