import Host.Qt
import QtQuick
import Tovrask.Bravadon.Animators
import Tovrask.Bravadon.Views
import "../Figures"

// The common parts of all champions and minions. Templates such as Striker, Shooter and Caster add the attack.
ChampionWorldView {
    id: view

    default property alias effects: player.data
    readonly property Rig rig: rig
    readonly property Slide lunge: lunge
    readonly property real side: facesLeft ? -1 : 1

    shadow: shadow
    ragdollFxPlayer: landing
    spawnEffectView: greeting
    fxPlayer: player
    championRenderer: rig
    animatorController: animator
    rigTransform: foot
    leftWristTransform: leftWrist
    rightWristTransform: rightWrist
    headTransform: headTop
    projectileSpawnOffset: muzzle

    data: [
        Slide {
            id: lunge
            // At this scale, a figure is as high as a row is deep. So every face in a full column is visible.
            worldScale: 0.72

            ImageComponent {
                id: shadow

                readonly property var pictures: ({Player: "sprites/shared/ShadowPlayer.svg",
                    Enemy: "sprites/shared/ShadowEnemy.svg"})

                x: -width / 2
                y: -height / 2
                width: view.team ? 108 : 88
                height: view.team ? 36 : 22
                source: pictures[view.team] ?? "sprites/shared/Shadow.svg"
            }

            Rig {
                id: rig
                x: -60
                y: -140
                isMirrored: view.facesLeft
                rimColors: ({Player: {main: "#1fa2ff"}, Enemy: {main: "#ff2a3c"}})[view.team]

                SceneObject { id: foot; x: 60; y: 140 }
                SceneObject { id: headTop; x: 60; y: 22 }
                SceneObject { id: leftWrist; x: 30; y: 104 }
                SceneObject { id: rightWrist; x: 100; y: 102 }
                SceneObject { id: muzzle; x: 104; y: 84 }
            }

            Status { statusEffect: "Freeze"; source: "sprites/effects/Freeze.svg" }
            Status { statusEffect: "Root"; source: "sprites/effects/Root.svg"; y: 6; scale: 1.15 }
            Status { statusEffect: "Fire"; source: "sprites/effects/Fire.svg"; y: 4 }
            Status { statusEffect: "Invulnerable"; source: "sprites/effects/Invulnerable.svg"; y: 8 }
            Status {
                statusEffect: "Aura"; source: "sprites/effects/Ring.svg"
                colors: ({main: "#ffa41c", light: "#fff6c8"}); y: 55; z: -1; scale: 1.6
            }
            Status { statusEffect: "Stun"; source: "sprites/text/Stun.svg"; parentBone: Bone.Head; y: 44 }
            Status { statusEffect: "MindControl"; source: "sprites/text/MindControl.svg"; parentBone: Bone.Head; y: 48 }
            Status { statusEffect: "Blinded"; source: "sprites/text/Blinded.svg"; parentBone: Bone.Head; y: 58 }
            Status { statusEffect: "Reflect"; source: "sprites/effects/Reflect.svg"; y: 6 }
            Status {
                statusEffect: "Resurrect"; source: "sprites/text/Blessing.svg"; parentBone: Bone.Head; y: 46
                scale: 1.35
            }

            // Signs around the face, each with its own shape and colour. The texts of abilities explain them.
            Status { statusEffect: "Poison"; source: "sprites/text/Poison.svg"; parentBone: Bone.Head; x: -42; y: 56 }
            Status { statusEffect: "Fear"; source: "sprites/text/Fear.svg"; parentBone: Bone.Head; x: -42; y: 84 }
            Status {
                statusEffect: "BlockHealing"; source: "sprites/text/BlockHealing.svg"; parentBone: Bone.Head; x: -42
                y: 112
            }
            Status { statusEffect: "Taunt"; source: "sprites/text/Taunt.svg"; parentBone: Bone.Head; x: 42; y: 56 }
            Status { statusEffect: "Enrage"; source: "sprites/text/Enrage.svg"; parentBone: Bone.Head; x: 42; y: 70 }
            Status { statusEffect: "Disarm"; source: "sprites/text/Disarm.svg"; parentBone: Bone.Head; x: 42; y: 98 }
            Status {
                statusEffect: "SlowDown"; source: "sprites/text/SlowDown.svg"; parentBone: Bone.Head; x: 42; y: 126
            }
            Status {
                statusEffect: "DeepWounds"; source: "sprites/text/DeepWounds.svg"; parentBone: Bone.Head; x: -22
                y: 118
            }
            Status { statusEffect: "Explode"; source: "sprites/text/Explode.svg"; parentBone: Bone.Head; x: 18; y: 118 }

            Vanishing { rig: rig }
            Growth { rig: rig }
            Puff { id: dust }
            Landing { id: landing; rig: rig; dust: dust; view: view }
            Greeting { id: greeting }
            Status { statusEffect: "Undying"; source: "sprites/text/Undying.svg"; parentBone: Bone.Head; x: -42; y: 72 }

            FxPlayer {
                id: player
                transform: Scale { xScale: view.side }

                Hit { rig: rig }
                // When the caster turns around, its effects are mirrored. This scale mirrors the mark back, so that it
                // stays on the enemy.
                Aim { rig: rig; transform: Scale { xScale: view.side } }
                Death { rig: rig; shadow: shadow }
                Resurrection { rig: rig }
                Leap { rig: rig }
                Bounce { rig: rig }
                Arrival { rig: rig; dust: dust }
                Appearance { rig: rig }
                Toss { rig: rig }
                Shove { rig: rig }
                Onrush {}
                Fury { rig: rig }
                Defiance { rig: rig }
                Healing {}
                Explosion {}
                ChainAttackFxComponent {
                    blendType: FxComponent.Additive
                    lineRenderer: chain
                    Ray { beam: chain }
                    Beam { id: chain; active: false; border: 9; source: "sprites/effects/RayYellow.svg" }
                }
                ChampionCheerFxComponent {
                    maximumDelay: 0.35
                    probability: 70
                    Cheer { rig: rig; endMode: Director.None }
                }
                ChampionVictoryFxComponent {
                    maximumDelay: 0.3
                    Cheer { rig: rig }
                }
            }
        },
        ChampionAnimatorController {
            id: animator
            speed: 0.9 + Math.random() * 0.2 // Different speeds keep an army from moving in step.
            states: ChampionStates { rig: rig }
        },
        PoolableComponent { numberOfInstances: 1; growsOnDemand: true }
    ]
}
