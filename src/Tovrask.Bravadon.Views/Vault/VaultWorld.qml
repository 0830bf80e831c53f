pragma ComponentBehavior: Bound

import Host.Qt
import QtQuick
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views
import "../Cinematic"
import "../Controls"
import "../Rewards"

VaultStateWorldView {
    id: world

    readonly property real dragonY: -40 // where the dragon sits on its gold

    // The common start of both fights. The knight and the ranger run in, and the knight's shield stops the fire. Then
    // an arrow and the knight's weapon hit the dragon.
    component Attack: GroupTrack {
        PropertyTrack { target: cave; property: "descent"; keys: [0, 0, 0.7, 170] }
        PropertyTrack { target: knight; property: "x"; keys: [0.2, -720, 0.9, -220, 2.3, -220, 2.6, -110, 3, -220] }
        PropertyTrack { target: knight; property: "y"; keys: [2.3, 170, 2.52, -60, 2.64, -20, 3, 170] }
        PropertyTrack { target: knight.rig.offHand; property: "reachX"; keys: [1, 0, 1.15, 62, 1.8, 62, 2, 0] }
        PropertyTrack { target: knight.rig.offHand; property: "reachY"; keys: [1, 0, 1.15, -44, 1.8, -44, 2, 0] }
        PropertyTrack { target: knight.rig.weaponHand; property: "swing"; keys: [2.3, 0, 2.5, -48, 2.62, 92, 3, 0] }
        PropertyTrack { target: ranger; property: "x"; keys: [0.3, 720, 1, 230] }
        PropertyTrack { target: ranger.rig.torso; property: "swing"; keys: [1.4, 0, 1.75, -20, 1.85, 8, 2.1, 0] }
        ActiveTrack { target: arrow; afterwards: ActiveTrack.Inactive; Clip { start: 1.8; duration: 0.2 } }
        PropertyTrack { target: arrow; property: "flight"; keys: [1.8, 0, 2, 1] }
        PropertyTrack {
            target: dragon; property: "rearing"
            keys: [0.7, 0, 1.05, 1, 1.2, -1, 1.8, -1, 2.05, 0.8, 2.4, 0, 2.66, 1, 2.9, 0]
        }
        PropertyTrack { target: dragon; property: "hurt"; keys: [1.99, 0, 2, 0.9, 2.25, 0, 2.61, 0, 2.62, 0.9, 2.9, 0] }
        ControlTrack { target: dragon.fire; ControlClip { start: 1.15; duration: 0.6 } }
        ControlTrack {
            target: sparks
            ControlClip { start: 2; duration: 0.5 }
            ControlClip { start: 2.62; duration: 0.5 }
        }
        ActiveTrack { target: slash; afterwards: ActiveTrack.Inactive; Clip { start: 2.56; duration: 0.2 } }
        PlayAudioEventTrack { PlayAudioEventClip { start: 1.1; eventData: "audio/vault/Roar" } }
        PlayAudioEventTrack { PlayAudioEventClip { start: 1.8; eventData: "audio/battle/ArrowShot" } }
        PlayAudioEventTrack { PlayAudioEventClip { start: 2.6; eventData: "audio/battle/HeavyHit" } }
        ActiveTrack { target: triumph; Clip { start: 3.6; duration: 2 } }
        PlayAudioEventTrack { PlayAudioEventClip { start: 3.6; eventData: "audio/interface/Victory" } }
    }

    goldPile: gold
    intro: arrive
    idle: breathe
    beatDragon: beat
    shooDragon: shoo
    anchors.fill: parent

    Rectangle { anchors.fill: parent; color: Theme.night }
    Item {
        id: cave

        property real descent: 0 // how far the cave is moved down, for example while the panel is hidden

        x: world.width / 2
        y: 650 + (world.height - 1280) * 0.85 + descent
        scale: 1 + (world.height - 1280) / 3200

        ImageComponent { x: -width / 2; y: -800; maxPixels: 1500; source: "sprites/vault/Cave.svg" }
        Glow { y: -560; size: 900; opacity: gold.active ? 0.5 : 0.15 }
        SceneObject { id: triumph; active: false; y: -120; Rays { size: 1200; secondsPerTurn: 12 } }
        Repeater {
            model: [-300, 300]

            Item {
                required property int modelData

                x: modelData
                y: -150

                Glow { size: 300; opacity: 0.7 }
                ImageComponent { x: -width / 2; y: -40; width: 66; height: 150; source: "sprites/scenery/Torch.svg" }
                Particles {
                    y: -20; sources: ["sprites/scenery/Ember.svg"]; playsWhenEnabled: true; rate: 3; spread: 40
                    speed: 60; lifetime: 1.6; opacities: [0, 1, 1, 0]
                }
            }
        }
        ImageComponent { id: gold; x: -width / 2; y: -250; width: 720; height: 320 }
        Sparkles { active: gold.active; y: -10; playsWhenEnabled: true; rate: 5; speed: 0; area: Qt.size(460, 90) }
        Dragon { id: dragon; y: world.dragonY; scale: 0.98 }
        Particles {
            id: sparks; y: -190; sources: ["sprites/effects/Star.svg"]; burst: 12; speed: 520; lifetime: 0.45
            size: 40; sizes: [0, 1, 1, 0]
        }
        Particles {
            id: dust; y: -30; sources: ["sprites/effects/Dust.svg"]; burst: 12; area: Qt.size(260, 20); spread: 200
            speed: 260; drag: 0.9; lifetime: 0.6; size: 80; opacities: [0, 0.7, 1, 0]
        }
        Particles {
            id: coins; y: -40; sources: ["sprites/currencies/Gold.svg"]; burst: 40; area: Qt.size(300, 20)
            spread: 70; speed: 950; variation: 0.4; gravity: 1700; lifetime: 1.3; size: 46; spin: 400
        }
        ImageComponent { id: slash; active: false; x: -110; y: -270; scale: 2.4; source: "sprites/effects/Slash.svg" }
        Extra { id: knight; x: -720; y: 170; scale: 1.7; character: "EmpireKnight"; cheers: triumph.active }
        Extra {
            id: ranger; x: 720; y: 170; scale: 1.7; character: "DesertRanger"; isMirrored: true
            cheers: triumph.active
        }
        ImageComponent {
            id: arrow

            property real flight: 0

            active: false
            x: 150 - 150 * flight
            y: 60 - 260 * flight
            rotation: -120
            scale: 2
            source: "sprites/effects/Arrow.svg"
        }
    }

    Director {
        id: arrive
        asset: Timeline {
            // Each key is [time, y, speed].
            PropertyTrack { target: dragon; property: "y"; keys: [[0, -900, 1400], [0.6, world.dragonY, 900]] }
            PropertyTrack {
                target: dragon; property: "flap"
                keys: [0, 30, 0.2, -25, 0.45, 30, 0.65, -20, 0.95, 22, 1.6, 22, 1.9, 0]
            }
            PropertyTrack {
                target: dragon; property: "rearing"
                keys: [0.55, 0, 0.68, -0.8, 0.95, 1, 1.1, -0.7, 1.6, -0.7, 1.9, 0]
            }
            PropertyTrack { target: cave; property: "descent"; keys: [0.6, 0, 0.66, 14, 0.76, -7, 0.86, 0] }
            ControlTrack { target: dust; ControlClip { start: 0.6; duration: 0.7 } }
            ControlTrack { target: dragon.fire; ControlClip { start: 1.05; duration: 0.5 } }
            PlayAudioEventTrack { PlayAudioEventClip { start: 0.58; eventData: "audio/rewards/ChestLand" } }
            PlayAudioEventTrack { PlayAudioEventClip { start: 1; eventData: "audio/vault/Roar" } }
        }
    }
    Director {
        id: breathe
        endMode: Director.Loop
        asset: Timeline { PropertyTrack { target: dragon; property: "breath"; keys: [0, 0, 1.4, 1, 3, 0] } }
    }
    Director {
        id: beat
        asset: Timeline {
            duration: 5.2

            Attack {}
            ActiveTrack { target: dragon; property: "isBeaten"; Clip { start: 2.7; duration: 3 } }
            PropertyTrack {
                target: dragon; property: "y"
                keys: [2.62, world.dragonY, 2.95, -200, 3.25, -70, 3.38, -95, 3.5, -75]
            }
            PropertyTrack { target: dragon; property: "x"; keys: [2.62, 0, 3.25, -110] }
            PropertyTrack { target: dragon; property: "rotation"; keys: [2.62, 0, 3.25, 72] }
            PropertyTrack { target: dragon; property: "flap"; keys: [0.7, 0, 1.05, 24, 2.62, 10, 2.9, 30, 3.4, -35] }
            ControlTrack {
                name: "DragonFallOnGoldPileVFXTrack"; target: coins
                ControlClip { start: 3.25; duration: 1.9 }
            }
            PlayAudioEventTrack {
                name: "FallOnCoinsSFXTrack"
                PlayAudioEventClip { start: 3.25; eventData: "audio/interface/Coins" }
            }
        }
    }
    Director {
        id: shoo
        asset: Timeline {
            duration: 4.9

            Attack {}
            PropertyTrack { target: dragon; property: "y"; keys: [2.9, world.dragonY, 3.2, -180, 3.9, -1400] }
            PropertyTrack { target: dragon; property: "x"; keys: [3.1, 0, 3.9, 260] }
            PropertyTrack {
                target: dragon; property: "flap"
                keys: [0.7, 0, 1.05, 24, 2.62, 10, 2.85, 32, 3, -25, 3.15, 32, 3.3, -25, 3.45, 32, 3.6, -25]
            }
            ControlTrack { target: dust; ControlClip { start: 2.95; duration: 0.7 } }
        }
    }
}
