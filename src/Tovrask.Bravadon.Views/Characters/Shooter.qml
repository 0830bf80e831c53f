import Host.Qt
import QtQuick
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views

// A champion with a bow. The arrow leaves 0.35 seconds after the attack begins.
Champion {
    id: champion

    ChampionAttackFxComponent {
        priority: 20 // An ability and a death have smaller priorities, so they interrupt the attack.

        Director {
            asset: Timeline {
                PropertyTrack {
                    target: champion.rig.weaponHand; property: "reachX"
                    keys: [0, 0, 0.14, 9, 0.35, 11, 0.41, 4, 0.6, 0]; resets: true
                }
                PropertyTrack {
                    target: champion.rig.weaponHand; property: "reachY"; keys: [0, 0, 0.14, -10, 0.35, -10, 0.6, 0]
                    resets: true
                }
                PropertyTrack {
                    target: champion.rig.weaponHand; property: "swing"; keys: [0, 0, 0.33, -5, 0.38, 9, 0.6, 0]
                    resets: true
                }
                PropertyTrack {
                    target: champion.rig.offHand; property: "reachX"
                    keys: [0, 0, 0.12, 60, 0.32, 34, 0.35, 34, 0.39, 18, 0.6, 0]; resets: true
                }
                PropertyTrack {
                    target: champion.rig.offHand; property: "reachY"; keys: [0, 0, 0.12, -18, 0.35, -18, 0.6, 0]
                    resets: true
                }
                PropertyTrack {
                    target: champion.rig.torso; property: "swing"; keys: [0, 0, 0.32, -8, 0.38, 5, 0.6, 0]
                    resets: true
                }
                PlayAudioEventTrack { PlayAudioEventClip { start: 0.33; eventData: "audio/battle/ArrowShot" } }
                PropertyTrack {
                    target: champion.lunge; property: "distance"; keys: [0, 0, 0.35, 0, 0.4, -0.08, 0.6, 0]
                    resets: true
                }
            }
        }
    }

    // The projectiles of the champion's ability start immediately, so this effect has no delay.
    ChampionInstantAttackFxComponent {
        blendType: FxComponent.Additive

        Director {
            asset: Timeline {
                PropertyTrack {
                    target: champion.rig.weaponHand; property: "reachX"; keys: [0, 12, 0.06, 14, 0.3, 0]; adds: true
                }
                PropertyTrack {
                    target: champion.rig.torso; property: "swing"; keys: [0, 0, 0.05, -9, 0.3, 0]; adds: true
                }
                PlayAudioEventTrack { PlayAudioEventClip { eventData: "audio/battle/ArrowShot" } }
            }
        }
    }

    Hook {}
    Surge { rig: champion.rig }
}
