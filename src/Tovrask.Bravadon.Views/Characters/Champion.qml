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

    // A sign around the head. Each sign has its own shape and colour. The texts of abilities explain the signs.
    component Sign: Status { parentBone: Bone.Head }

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
                // The feet of a rig are at (60, 140).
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
            Sign { statusEffect: "Stun"; source: "sprites/text/Stun.svg"; y: 44 }
            Sign { statusEffect: "MindControl"; source: "sprites/text/MindControl.svg"; y: 48 }
            Sign { statusEffect: "Blinded"; source: "sprites/text/Blinded.svg"; y: 58 }
            Status { statusEffect: "Reflect"; source: "sprites/effects/Reflect.svg"; y: 6 }
            Sign { statusEffect: "Resurrect"; source: "sprites/text/Blessing.svg"; y: 46; scale: 1.35 }
            Sign { statusEffect: "Poison"; source: "sprites/text/Poison.svg"; x: -42; y: 56 }
            Sign { statusEffect: "Fear"; source: "sprites/text/Fear.svg"; x: -42; y: 84 }
            Sign { statusEffect: "BlockHealing"; source: "sprites/text/BlockHealing.svg"; x: -42; y: 112 }
            Sign { statusEffect: "Taunt"; source: "sprites/text/Taunt.svg"; x: 42; y: 56 }
            Sign { statusEffect: "Enrage"; source: "sprites/text/Enrage.svg"; x: 42; y: 70 }
            Sign { statusEffect: "Disarm"; source: "sprites/text/Disarm.svg"; x: 42; y: 98 }
            Sign { statusEffect: "SlowDown"; source: "sprites/text/SlowDown.svg"; x: 42; y: 126 }
            Sign { statusEffect: "DeepWounds"; source: "sprites/text/DeepWounds.svg"; x: -22; y: 118 }
            Sign { statusEffect: "Explode"; source: "sprites/text/Explode.svg"; x: 18; y: 118 }
            Sign { statusEffect: "Undying"; source: "sprites/text/Undying.svg"; x: -42; y: 72 }

            Vanishing { rig: rig }
            Growth { rig: rig }
            Puff { id: dust }
            Landing { id: landing; rig: rig; dust: dust; view: view }
            Greeting { id: greeting }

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
                // The champions of an army do not all cheer, and not all at the same moment.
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
        PoolableComponent { growsOnDemand: true }
    ]
}
