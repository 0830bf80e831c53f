import Host.Qt
import QtQuick
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views
import "../Controls"
import "../Rewards"

ChestStateUiView {
    id: view

    property real lowered: 0 // how far the open chest has moved down to make room for the cards, from 0 to 1

    chest: chest
    chestNameText: title.label
    tapToOpenButton: open
    tutorialHandPosition: lock
    chestFallTimeline: fall
    chestOpenTimeline: burst
    rewardGridUiView: grid

    anchors.fill: parent

    PrizeBackdrop {}
    PhoneColumn {
        id: safe

        Item {
            id: ground

            readonly property real waitingY: safe.height * 0.66
            readonly property real loweredY: safe.height - 128
            readonly property real mouth: -200 // the y at which light and cards leave the chest

            x: Theme.phoneWidth / 2
            y: waitingY + (loweredY - waitingY) * view.lowered
            scale: 1 - 0.55 * view.lowered

            Item {
                id: aura
                y: -190
                Rays { size: 1500; tint: chest.glowColor; secondsPerTurn: 18 }
                Glow { size: 900; light: chest.glowColor; opacity: 0.7 }
            }
            ImageComponent {
                id: shadow; anchors.centerIn: parent; width: 540; height: 104; source: "sprites/shared/Shadow.svg"
            }
            ImageComponent {
                id: quake
                anchors.centerIn: parent
                width: 800
                height: 260
                opacity: 0
                maxPixels: 256
                source: "sprites/rewards/Shockwave.svg"
                colors: Theme.purple
            }
            Item {
                id: waiting // shakes and jumps until the player opens the chest
                Chest { id: chest }
            }
            Item { id: lock; y: -150 }
            Particles {
                id: dust
                sources: ["sprites/effects/Dust.svg"]
                burst: 18
                area: Qt.size(380, 10)
                spread: 200
                speed: 260
                drag: 0.95
                lifetime: 0.7
                size: 80
                sizes: [0, 0.5, 1, 1.3]
                opacities: [0, 0.8, 1, 0]
            }
            Sparkles { y: -200; area: Qt.size(460, 360); playsWhenEnabled: true; rate: 8; speed: 30; size: 44 }
            ImageComponent {
                id: beam
                x: -width / 2
                y: ground.mouth - height
                width: 580
                height: 1100
                opacity: 0
                maxPixels: 384
                source: "sprites/rewards/Beam.svg"
                colors: Theme.toneOf(chest.glowColor)
            }
            Item { // comes out of the opening chest
                y: -210

                Glow {
                    id: seam
                    size: 700
                    opacity: 0
                    light: Theme.glow
                    transform: Scale { origin.y: seam.size / 2; yScale: 0.3 }
                }
                Glow {
                    id: wave
                    size: 1500
                    opacity: 0
                    light: chest.glowColor
                    source: "sprites/rewards/Shockwave.svg"
                }
                Sparkles {
                    id: stars
                    burst: 50
                    spread: 170
                    speed: 1100
                    drag: 0.9
                    gravity: 300
                    lifetime: 1.2
                    size: 60
                    startColor: Theme.glow
                }
                Particles {
                    id: coins
                    sources: ["sprites/currencies/Gold.svg"]
                    burst: 22
                    area: Qt.size(220, 0)
                    spread: 64
                    speed: 1250
                    variation: 0.35
                    gravity: 2300
                    lifetime: 1.2
                    size: 50
                    spin: 420
                    opacities: [0, 1, 0.8, 1, 1, 0]
                }
            }
        }
        Ribbon {
            id: title
            x: (Theme.phoneWidth - width) / 2
            y: Theme.gapLarge + safe.spare * 0.2
            colors: Theme.toneOf(chest.woodColor)
        }
        TapAnywhere {
            id: open
            key: "chest.tap_to_open"
            look: Button.Yellow

            Director {
                playsWhenEnabled: true
                endMode: Director.Loop
                asset: Timeline {
                    PropertyTrack {
                        target: waiting; property: "rotation"
                        keys: [0, 0, 1.7, 0, 1.78, -3, 1.88, 3, 1.98, -2, 2.08, 1, 2.16, 0]; resets: true
                    }
                    PropertyTrack {
                        target: waiting; property: "y"; keys: [0, 0, 1.7, 0, 1.84, -20, 2, 0]; resets: true
                    }
                }
            }
        }
        RewardGrid {
            id: grid
            active: false
            anchors.fill: parent
            headroom: title.y + title.height
            footroom: 310 // for the chest, which has moved down and is small now
            origin.y: ground.y + ground.mouth * ground.scale
        }
    }
    Rectangle { id: flash; anchors.fill: parent; color: Theme.glow; opacity: 0 }

    // ---- Timelines ----
    Director {
        id: fall
        asset: Timeline {
            duration: 1.3
            // Each key is [time, y, speed]. When the chest hits the ground, the speed changes from 7000 to 0.
            PropertyTrack {
                target: chest; property: "y"
                keys: [[0.1, -1500, 0], [0.5, 0, 7000, 0], [0.58, 0, -500], [0.7, -46, 0], [0.82, 0, 700]]
            }
            PropertyTrack {
                target: chest; property: "squash"
                keys: [0.2, 1, 0.48, 1.2, 0.55, 0.72, 0.68, 1.08, 0.84, 0.93, 0.96, 1]
            }
            PropertyTrack { target: shadow; property: "scale"; keys: [0.1, 0, 0.5, 1.1, 0.7, 0.9, 0.85, 1] }
            PropertyTrack { target: quake; property: "scale"; keys: [[0.5, 0.3, 4], [1, 1.2, 0]] }
            PropertyTrack { target: quake; property: "opacity"; keys: [0.49, 0, 0.52, 0.9, 1, 0] }
            PropertyTrack { target: ground; property: "rotation"; keys: [0.5, 0, 0.54, 1.5, 0.6, -1, 0.68, 0] }
            PropertyTrack { target: aura; property: "scale"; keys: [0.5, 0, 0.9, 0.85, 1.1, 0.8] }
            PropertyTrack { target: title; property: "scale"; keys: [0.55, 0, 0.75, 1.1, 0.88, 1] }
            PropertyTrack { target: open; property: "opacity"; keys: [0.8, 0, 1.1, 1] }
            ControlTrack { target: dust; ControlClip { start: 0.5; duration: 0.8 } }
            PlayAudioEventTrack { PlayAudioEventClip { start: 0.49; eventData: "audio/rewards/ChestLand" } }
        }
    }
    Director {
        id: burst
        asset: Timeline {
            duration: 2.2

            // The chest shakes harder and harder, and light comes out of it.
            PropertyTrack {
                target: chest; property: "rotation"
                keys: [0, 0, 0.07, -2, 0.14, 3, 0.21, -3, 0.28, 4, 0.35, -5, 0.42, 6, 0.48, -6, 0.54, 7, 0.6, -6,
                    0.68, 0]
            }
            PropertyTrack {
                target: chest; property: "squash"
                keys: [0, 1, 0.08, 0.9, 0.2, 1, 0.66, 0.76, 0.78, 1.22, 0.95, 1, 1.06, 0.88, 1.2, 1]
            }
            PropertyTrack { target: chest; property: "heat"; keys: [0.3, 0, 0.7, 0.75, 0.9, 0] }
            PropertyTrack { target: seam; property: "opacity"; keys: [0.05, 0, 0.7, 1, 1.4, 0.6] }
            PropertyTrack { target: aura; property: "scale"; keys: [0, 0.8, 0.68, 0.45, 0.9, 1.4, 1.6, 1.5] }
            PlayAudioEventTrack { PlayAudioEventClip { eventData: "audio/rewards/ChestRattle" } }

            // The chest jumps and opens.
            PropertyTrack { target: chest; property: "y"; keys: [0.68, 0, 0.85, -90, 1.03, 0] }
            PropertyTrack {
                target: chest; property: "openness"; keys: [0.2, 0, 0.68, 0.04, 0.8, 1.25, 0.95, 0.92, 1.1, 1]
            }
            PropertyTrack { target: flash; property: "opacity"; keys: [0.68, 0, 0.73, 0.75, 0.98, 0] }
            PropertyTrack { target: beam; property: "opacity"; keys: [0.7, 0, 0.8, 1, 1.4, 1, 2, 0.5] }
            PropertyTrack { target: wave; property: "scale"; keys: [[0.7, 0.1, 4], [1.3, 1.2, 0]] }
            PropertyTrack { target: wave; property: "opacity"; keys: [0.7, 0, 0.74, 1, 1.3, 0] }
            ControlTrack { target: stars; ControlClip { start: 0.73; duration: 1.47 } }
            ControlTrack { target: coins; ControlClip { start: 0.73; duration: 1.47 } }
            PlayAudioEventTrack { PlayAudioEventClip { start: 0.7; eventData: "audio/rewards/ChestOpen" } }

            // The chest moves down, and its cards appear.
            PropertyTrack { target: view; property: "lowered"; keys: [1.15, 0, 1.55, 1] }
            SignalTrack { target: view; Signal { start: 1.5; method: "ShowRewards" } }
        }
    }
}
