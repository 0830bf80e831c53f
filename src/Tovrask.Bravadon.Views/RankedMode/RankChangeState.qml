import Host.Qt
import QtQuick
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views
import "../Controls"
import "../Rewards"

RankChangeStateUiView {
    id: screen

    hasOverlayBackground: true
    closeButton: tap
    oldRank: before
    newRank: after
    background: backdrop
    rankDecayText: decay
    demotedText: demoted
    trophiesChangeText: change
    trophiesCountText: count
    barFill: fill
    barChange: bar.fill
    trophiesDirector: trophies
    barDirector: counting
    riseDirector: rise
    fallDirector: fall
    anchors.fill: parent

    // After a tournament, there is no backdrop. Then this layer darkens the screen below.
    Rectangle { anchors.fill: parent; opacity: 0.7; color: Theme.scrim }
    SceneObject { id: backdrop; anchors.fill: parent; Backdrop { colors: Theme.deepened(Theme.panel) } }
    PhoneColumn {
        Item {
            id: stage

            readonly property real middleOfBadge: -110

            x: parent.width / 2
            y: parent.height / 2 - 60

            RankPanel { id: before; x: -size / 2; y: stage.middleOfBadge - size / 2; size: 340; glow: 0.3 }
            RankPanel {
                id: after; x: before.x; y: before.y; size: before.size; opacity: 0
                glow: screen.isLoss ? 0 : 0.4 + 0.2 * screen.splendor
            }
            ImageComponent {
                id: ring; x: -width / 2; y: stage.middleOfBadge - height / 2; width: 300; height: 300; opacity: 0
                source: "sprites/effects/Ring.svg"; colors: Theme.yellow
            }
            Particles {
                id: confetti
                y: stage.middleOfBadge
                sources: ["sprites/effects/ConfettiGold.svg", "sprites/effects/Star.svg",
                    "sprites/effects/ConfettiBlue.svg"]
                burst: 30 * screen.splendor
                speed: 500 + 200 * screen.splendor
                variation: 0.5
                drag: 0.85
                gravity: 500
                lifetime: 1.3
                size: 26
                spin: 400
                opacities: [0, 1, 0.7, 1, 1, 0]
            }
            Ribbon {
                id: banner; x: -width / 2; y: -450; scale: 0
                key: ["rank_change.promoted", "rank_change.new_rank", "rank_change.top_rank"][screen.splendor - 1]
            }
            Label {
                id: demoted; x: -width / 2; y: -390; width: 640; opacity: 0; size: Theme.fontTitle; color: Theme.bad
                alignment: Qt.AlignHCenter
            }
            ProgressBar {
                id: bar
                x: -230
                y: 160
                width: 490
                height: 56
                colors: screen.isLoss ? Theme.red : Theme.green

                // This image covers the bar's own fill, except for the trophies that are won or lost.
                ImageComponent {
                    id: fill; border: 11; source: "sprites/shared/BarFill.svg"; colors: Theme.yellow
                    anchors { fill: parent; margins: 5 }
                }
                Label { id: count; anchors.fill: parent; alignment: Qt.AlignCenter }
                Icon { x: -52; y: -16; size: 88; source: "sprites/ranks/Trophy.svg" }
            }
            Label {
                id: change; x: -width / 2; y: 236; width: 300; size: Theme.fontHuge
                color: screen.isLoss ? Theme.bad : Theme.good; alignment: Qt.AlignHCenter
            }
            Paragraph {
                id: decay; x: -width / 2; y: 340; width: 580; color: Theme.soft; alignment: Qt.AlignHCenter
                key: "rank_change.decay"
            }
        }
    }
    TapAnywhere { id: tap; key: "reward_grid.continue" }

    Director {
        playsWhenEnabled: true
        asset: Timeline {
            PropertyTrack { target: stage; property: "opacity"; keys: [0, 0, 0.2, 1] }
            PropertyTrack { target: before; property: "scale"; keys: [0, 0.4, 0.2, 1.1, 0.34, 1] }
            PropertyTrack { target: screen; property: "musicVolume"; keys: [0, 1, 0.6, 0.1] }
        }
    }
    Director {
        id: trophies
        asset: Timeline { PropertyTrack { target: change; property: "scale"; keys: [0.25, 0, 0.45, 1.3, 0.6, 1] } }
    }
    Director {
        id: counting
        asset: Timeline {
            PropertyTrack { target: screen; property: "barProgress"; keys: [0.5, 0, 1.3, 1] }
            PlayAudioEventTrack { PlayAudioEventClip { start: 0.5; duration: 0.1; eventData: "audio/ranks/Count" } }
            SignalTrack { target: screen; Signal { start: 1.4; method: "FireOnProgressBarSignalReceived" } }
        }
    }
    Director {
        id: rise
        asset: Timeline {
            PropertyTrack {
                target: before.picture; property: "rotation"; keys: [0, 0, 0.1, -4, 0.2, 5, 0.3, -7, 0.4, 8, 0.5, 0]
            }
            PropertyTrack { target: before.picture; property: "scale"; keys: [0, 1, 0.45, 1.15, 0.6, 0.3] }
            PropertyTrack { target: before; property: "opacity"; keys: [0.55, 1, 0.6, 0] }
            PropertyTrack { target: after; property: "opacity"; keys: [0.58, 0, 0.62, 1] }
            PropertyTrack { target: after.picture; property: "scale"; keys: [0.6, 0.3, 0.78, 1.45, 1, 1] }
            PropertyTrack { target: ring; property: "scale"; keys: [0.6, 0.5, 1.1, 3] }
            PropertyTrack { target: ring; property: "opacity"; keys: [0.58, 0, 0.62, 1, 1.1, 0] }
            PropertyTrack { target: banner; property: "scale"; keys: [0.7, 0, 0.9, 1.12, 1.05, 1] }
            ControlTrack { target: confetti; ControlClip { start: 0.6; duration: 2 } }
            SignalTrack {
                target: screen
                Signal { start: 0.6; method: "OnTriggerTierChangeSfx" }
                Signal { start: 0.9; method: "FireRankOrTierActionReceived" }
            }
        }
    }
    Director {
        id: fall
        asset: Timeline {
            PropertyTrack { target: before.picture; property: "rotation"; keys: [0, 0, 0.15, -6, 0.3, 6, 0.8, 30] }
            PropertyTrack { target: before.picture; property: "y"; keys: [0.3, 0, 0.8, 200] }
            PropertyTrack { target: before; property: "opacity"; keys: [0.35, 1, 0.7, 0] }
            PropertyTrack { target: after; property: "opacity"; keys: [0.65, 0, 1, 1] }
            PropertyTrack { target: demoted; property: "opacity"; keys: [0.7, 0, 1, 1] }
            PlayAudioEventTrack { PlayAudioEventClip { start: 0.1; duration: 0.1; eventData: "audio/ranks/RankDown" } }
            SignalTrack { target: screen; Signal { start: 1; method: "FireRankOrTierActionReceived" } }
        }
    }
}
