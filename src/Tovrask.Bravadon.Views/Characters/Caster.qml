import Host.Qt
import QtQuick
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views

// A champion that raises its staff and casts a spell after 0.4 seconds.
Champion {
    id: champion

    ChampionAttackFxComponent {
        priority: 20 // less important than an ability, which has the priority 10

        Director {
            asset: Timeline {
                PropertyTrack {
                    target: champion.rig.weaponHand; property: "reachY"; keys: [0, 0, 0.3, -30, 0.4, -18, 0.65, 0]
                    resets: true
                }
                PropertyTrack {
                    target: champion.rig.weaponHand; property: "reachX"; keys: [0, 0, 0.3, -10, 0.4, 12, 0.65, 0]
                    resets: true
                }
                PropertyTrack {
                    target: champion.rig.weaponHand; property: "swing"
                    keys: [0, 0, 0.3, -18, 0.4, 30, 0.48, 26, 0.65, 0]; resets: true
                }
                PropertyTrack {
                    target: champion.rig.offHand; property: "reachY"; keys: [0, 0, 0.3, -22, 0.65, 0]; resets: true
                }
                PropertyTrack {
                    target: champion.rig.whole; property: "squash"; keys: [0, 1, 0.3, 1.09, 0.42, 0.93, 0.65, 1]
                    resets: true
                }
                PropertyTrack {
                    target: champion.rig.torso; property: "swing"; keys: [0, 0, 0.3, -8, 0.42, 9, 0.65, 0]
                    resets: true
                }
                PlayAudioEventTrack { PlayAudioEventClip { start: 0.36; eventData: "audio/battle/MagicShot" } }
                ActiveTrack { target: flare; afterwards: ActiveTrack.Inactive; Clip { start: 0.12; duration: 0.42 } }
                PropertyTrack { target: flare; property: "scale"; keys: [0.12, 0, 0.36, 1, 0.42, 1.3, 0.54, 0.2] }
                PropertyTrack { target: flare; property: "rotation"; keys: [0.12, 0, 0.54, 140] }
            }
        }

        // the light at the end of the staff
        ImageComponent { id: flare; x: 6; y: -162; active: false; source: "sprites/effects/Flare.svg" }
    }

    // The projectiles of the champion's ability start immediately, so this effect has no delay.
    ChampionInstantAttackFxComponent {
        blendType: FxComponent.Additive

        Director {
            asset: Timeline {
                PropertyTrack {
                    target: champion.rig.weaponHand; property: "swing"; keys: [0, 0, 0.06, 30, 0.3, 0]; adds: true
                }
                PropertyTrack {
                    target: champion.rig.torso; property: "swing"; keys: [0, 0, 0.06, 9, 0.3, 0]; adds: true
                }
                ActiveTrack { target: outburst; afterwards: ActiveTrack.Inactive; Clip { duration: 0.25 } }
                // The third number of each key is the speed at this moment.
                PropertyTrack {
                    target: outburst; property: "scale"; keys: [[0, 0.5, 14], [0.1, 1.5, 0], [0.25, 0.2, -8]]
                }
                PlayAudioEventTrack { PlayAudioEventClip { eventData: "audio/battle/MagicShot" } }
            }
        }

        ImageComponent { id: outburst; x: 6; y: -150; active: false; source: "sprites/effects/Flare.svg" }
    }

    ChampionMindControlFxComponent {
        blendType: FxComponent.Additive
        lineRenderer: spell
        Ray { beam: spell }
        Beam { id: spell; active: false; border: 9; source: "sprites/effects/RayPink.svg" }
    }
    HealTargetTagFxComponent {
        blendType: FxComponent.Additive
        lineRenderer: blessing
        Ray { beam: blessing }
        Beam { id: blessing; active: false; border: 9; source: "sprites/effects/RayGreen.svg" }
    }
    Surge { rig: champion.rig }
}
