import Host.Qt
import QtQuick
import Tovrask.Bravadon.Animators
import Tovrask.Bravadon.Views
import Tovrask.Timeline
import "../Figures"

HeroWorldView {
    id: view

    fxPlayer: player
    shadowTransform: shadow
    animatorController: animator
    skinnedMeshRenderer: rig
    projectileSpawnOffset: muzzle
    rewardSelectedDirector: marked
    rewardDeselectedDirector: unmarked
    glowParticles: glow
    turnDirector: turn
    glowDirector: shine
    battleIdleActionTrigger: boredom
    alternativeIdleDirector: readiness
    heroTargetEventView: darkStrike
    victoryDirector: victory
    defeatDirector: defeat
    idleActionTrigger: waiting
    heroDetailsUpgradeDirector: radiance
    heroDetailsUpgradeAnimationDirector: triumph
    artifactActivatedDirector: empowered
    heroLockedDirector: silhouette

    ImageComponent {
        id: shadow; anchors.centerIn: parent; width: 104; height: 26; source: "sprites/shared/Shadow.svg"
    }
    Rig {
        id: rig
        // The feet of a rig are at (60, 140).
        x: -60
        y: -140
        isMirrored: view.facesLeft
        transformOrigin: Item.Bottom
        SceneObject { id: muzzle; x: 104; y: 60 }
    }
    FxPlayer {
        id: player
        transform: Scale { xScale: view.facesLeft ? -1 : 1 }

        // If several of these effects start together, only the effect with the smallest priority plays.
        HeroMagic { rig: rig }
        Catapult { rig: rig }
        HeroCheerFxComponent {
            priority: 20
            probability: 60
            Cheer { rig: rig; endMode: Director.None }
        }
        HeroTauntFxComponent {
            priority: 30
            probability: 60
            Director {
                asset: Timeline {
                    PropertyTrack {
                        target: rig.head; property: "swing"; keys: [0, 0, 0.12, 12, 0.3, -12, 0.48, 12, 0.66, 0]
                        resets: true
                    }
                    PropertyTrack {
                        target: rig.whole; property: "squash"; keys: [0, 1, 0.12, 0.9, 0.5, 0.93, 0.7, 1]
                        resets: true
                    }
                }
            }
        }
        HeroAttackFxComponent {
            priority: 15
            Director {
                asset: Timeline {
                    PropertyTrack {
                        target: rig.weaponHand; property: "reachY"; keys: [0, 0, 0.2, -36, 0.34, 4, 0.55, 0]
                        resets: true
                    }
                    PropertyTrack {
                        target: rig.weaponHand; property: "swing"; keys: [0, 0, 0.2, -30, 0.34, 55, 0.55, 0]
                        resets: true
                    }
                    PropertyTrack {
                        target: rig.whole; property: "squash"; keys: [0, 1, 0.2, 1.12, 0.34, 0.88, 0.55, 1]
                        resets: true
                    }
                }
            }
        }
        HeroVictoryFxComponent { Cheer { rig: rig } }
        HeroTakenDamageFxComponent { Struck { rig: rig } }
        HeroDeathFxComponent { Struck { rig: rig; falls: true } }
        HeroIdleActionFxComponent {
            id: idleAction
            priority: 50

            Director { // The hero looks around.
                asset: Timeline {
                    PropertyTrack {
                        target: rig.head; property: "swing"
                        keys: [0, 0, 0.25, -11, 0.9, -11, 1.2, 11, 1.9, 11, 2.2, 0]; resets: true
                    }
                    PropertyTrack {
                        target: rig.torso; property: "swing"
                        keys: [0, 0, 0.25, -2, 0.9, -2, 1.2, 2, 1.9, 2, 2.2, 0]; resets: true
                    }
                }
            }
            Director { // The hero taps its weapon on the ground.
                asset: Timeline {
                    PropertyTrack {
                        target: rig.weaponHand; property: "reachY"
                        keys: [0, 0, 0.16, -14, 0.26, 3, 0.5, -14, 0.6, 3, 0.84, -14, 0.94, 3, 1.1, 0]; resets: true
                    }
                    PropertyTrack {
                        target: rig.head; property: "swing"; keys: [0, 0, 0.2, 5, 1, 5, 1.2, 0]; resets: true
                    }
                }
            }
            Director { // The hero hops.
                asset: Timeline {
                    PropertyTrack {
                        target: rig.whole; property: "squash"
                        keys: [0, 1, 0.12, 0.86, 0.24, 1.1, 0.42, 0.88, 0.52, 1.1, 0.7, 0.9, 0.8, 1]; resets: true
                    }
                    PropertyTrack {
                        target: rig.whole; property: "reachY"
                        keys: [0, 0, 0.12, 0, 0.27, -24, 0.42, 0, 0.56, -24, 0.7, 0]; resets: true
                    }
                }
            }
        }
        LoopFxTriggerComponent { id: boredom; stateName: "Idle"; loopFrequency: 2; fxComponent: idleAction }
        LoopFxTriggerComponent { id: waiting; stateName: "Idle"; loopFrequency: 3; fxComponent: idleAction }
        HeroLookAtFxComponent {
            priority: 8 // The same ability also starts HeroMagic, but the smaller priority wins.
            trackName: "Turn"
            clipName: "Look"
            Director {
                asset: Timeline {
                    RotationTrack { name: "Turn"; target: view; RotationLookAtClip { name: "Look"; duration: 0.6 } }
                    PropertyTrack {
                        target: rig.weaponHand; property: "swing"; keys: [0, 0, 0.2, -40, 0.4, 50, 0.6, 0]
                        resets: true
                    }
                }
            }
        }
    }
    // An arrow beside the hero, while the player looks at a reward that affects the hero.
    Item {
        x: 30
        y: -150

        ImageComponent { id: mark; width: 56; height: 56; scale: 0; source: "sprites/cards/Upgrade.svg" }
    }
    Director {
        id: marked
        endMode: Director.Loop
        asset: Timeline {
            PropertyTrack { target: mark; property: "scale"; keys: [0, 1, 0.35, 1.15, 0.7, 1]; resets: true }
            PropertyTrack { target: mark; property: "y"; keys: [0, 0, 0.35, -16, 0.7, 0]; resets: true }
        }
    }
    Director {
        id: unmarked
        asset: Timeline { PropertyTrack { target: mark; property: "scale"; keys: [0, 1, 0.15, 0]; resets: true } }
    }
    DarkStrike { id: darkStrike }
    // Stars and a shine show that the hero can be upgraded.
    Particles {
        id: glow
        y: -50
        sources: ["sprites/effects/Star.svg"]
        rate: 14
        area: Qt.size(110, 90)
        direction: -90
        spread: 10
        speed: 50
        lifetime: 0.9
        size: 18
        sizes: [0, 0, 0.3, 1, 1, 0]
    }
    Director {
        id: shine
        endMode: Director.Loop
        asset: Timeline {
            PropertyTrack {
                target: rig; property: "flash"; keys: [0, "#00fff0a0", 0.8, "#38fff0a0", 1.6, "#00fff0a0"]
                resets: true
            }
        }
    }

    HeroAnimatorController {
        id: animator
        states: AnimatorStates {
            transitions: AnimatorTransition { to: "Idle"; parameter: "Idle" }
            AnimatorState {
                name: "Idle"
                HeroIdle { rig: rig }
            }
        }
    }

    Director { // The hero gives the signal for the battle.
        id: turn
        asset: Timeline {
            PropertyTrack {
                target: rig.whole; property: "squash"; keys: [0, 1, 0.1, 0.86, 0.28, 1.12, 0.45, 1]; resets: true
            }
            PropertyTrack {
                target: rig.weaponHand; property: "reachY"; keys: [0, 0, 0.3, -34, 0.7, -30, 0.9, 0]; resets: true
            }
        }
    }
    Director { // On a tournament's board, the player's hero holds its weapon ready.
        id: readiness
        endMode: Director.Loop
        asset: Timeline {
            PropertyTrack {
                target: rig.weaponHand; property: "angle"; keys: [0, 0, 0.7, -9, 1.5, -6, 2.2, -11, 3, 0]
                resets: true
            }
            PropertyTrack { target: rig.offHand; property: "angle"; keys: [0, 0, 0.9, 5, 2.1, 3, 3, 0]; resets: true }
        }
    }

    // ---- The hero reaches a new level, or gets an artifact ----

    Particles {
        id: stars
        y: -60
        sources: ["sprites/effects/Star.svg"]
        burst: 22
        spread: 360
        speed: 230
        drag: 0.9
        lifetime: 0.8
        size: 20
        spin: 240
        sizes: [0, 0.4, 0.2, 1, 1, 0]
    }
    Director {
        id: radiance
        asset: Timeline {
            PropertyTrack {
                target: rig; property: "flash"; keys: [0, "#00fff0a0", 0.3, "#f0fffbe0", 0.9, "#00fff0a0"]
                resets: true
            }
            ControlTrack { target: stars; ControlClip { start: 0.3; duration: 0.9 } }
        }
    }
    Director {
        id: triumph
        asset: Timeline {
            PropertyTrack {
                target: rig.whole; property: "squash"
                keys: [0, 1, 0.16, 0.82, 0.32, 1.14, 0.62, 1, 0.7, 0.86, 0.86, 1.03, 1, 1]; resets: true
            }
            PropertyTrack {
                target: rig.whole; property: "reachY"; keys: [0, 0, 0.16, 0, 0.42, -34, 0.68, 0]; resets: true
            }
            PropertyTrack {
                target: rig.weaponHand; property: "reachY"; keys: [0, 0, 0.16, 6, 0.4, -38, 1.1, -34, 1.3, 0]
                resets: true
            }
            PropertyTrack {
                target: rig.offHand; property: "reachY"; keys: [0, 0, 0.16, 6, 0.4, -26, 0.7, 0]; resets: true
            }
        }
    }
    Director {
        id: empowered
        asset: Timeline {
            PropertyTrack {
                target: rig; property: "flash"; keys: [0, "#00d9b8ff", 0.12, "#d0e8d4ff", 0.7, "#00d9b8ff"]
                resets: true
            }
            PropertyTrack {
                target: rig.whole; property: "squash"; keys: [0, 1, 0.1, 0.86, 0.28, 1.12, 0.45, 1]; resets: true
            }
            ControlTrack { target: stars; ControlClip { start: 0.1; duration: 0.9 } }
        }
    }

    Director { // for a hero that the player does not have
        id: silhouette
        endMode: Director.Loop
        asset: Timeline {
            PropertyTrack {
                target: rig; property: "flash"; keys: [0, "#c8241450", 1.2, "#a0241450", 2.4, "#c8241450"]
                resets: true
            }
        }
    }
    Cheer { id: victory; rig: rig }
    Sulk { id: defeat; rig: rig }
    PoolableComponent { growsOnDemand: true }
}
