import Host.Qt
import QtQuick
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views
import Tovrask.Timeline
import "../Controls"
import "../Rewards"

RewardTrackStateUiView {
    id: view

    cellPrefab: RewardTrackCell {}
    cellHolder: cells
    rewardScrollRect: scroller
    currentPointsLabel: points.label
    countdownTimerUiView: reset
    rewardPanel: payout
    prestigeRewardAmountLabel: gain
    leagueProgressLabel: prestige.label
    continueButton: advance
    tutorialHandTarget: advance
    introDirector: intro
    outroDirector: outro

    anchors.fill: parent

    Backdrop {}
    SafeColumn {
        id: safe

        ScrollArea {
            id: scroller
            y: header.y + header.height - 24
            width: Theme.columnWidth
            // ends above the button or the bottom bar
            height: safe.height - y - (payout.active ? 150 : Theme.bottomBarHeight + Theme.gapTiny)
            orientation: Qt.Vertical
            isCentered: true
            content: track

            Item {
                id: track

                readonly property real middle: 116 // the horizontal middle of the sword
                // the position of 0 points, half a cell below the lowest reward
                readonly property real guard: cells.y + cells.height + 105
                readonly property real level: guard - cells.height * view.progress

                width: Theme.columnWidth
                height: hilt.y + hilt.height + 10

                Item { id: cells; y: 40 }
                ImageComponent {
                    x: track.middle - width / 2; y: cells.y; width: 96; height: track.guard - y + 50; border: 47
                    source: "sprites/rewardTrack/Blade.svg"
                }
                ImageComponent {
                    x: track.middle - width / 2
                    y: track.level - 10
                    width: 32
                    height: track.guard - y + 30
                    border: 11
                    source: "sprites/shared/BarFill.svg"
                    colors: Theme.yellow
                }
                ImageComponent {
                    id: hilt; x: track.middle - width / 2; y: track.guard; width: 200; height: 140
                    source: "sprites/rewardTrack/Hilt.svg"
                }
                Item {
                    x: track.middle
                    y: track.level

                    Glow { size: 230 }
                    Sparkles { id: trail; staysBehind: true; rate: 40; speed: 160; startColor: Theme.glow }
                    Tag {
                        id: points; x: -width / 2; y: -30; width: 104; height: 62; colors: Theme.yellow
                        label.size: Theme.fontLarge
                    }
                }
            }
        }
        // The lower end of the list fades into the dark ground behind the button or the bottom bar.
        Shade { x: ground.x; y: ground.y - height + 1; width: ground.width; height: 60; rotation: 180 }
        Rectangle {
            id: ground; x: (Theme.columnWidth - width) / 2; y: scroller.y + scroller.height; width: view.width
            height: view.height - y; color: Qt.alpha(Theme.ink, 0.7)
        }
        Panel {
            id: header
            x: Theme.margin
            y: payout.active ? prestige.y + prestige.height + 14 : Theme.tabsBottom + 8
            width: Theme.pageWidth
            height: 124

            Icon { x: 22; y: 14; size: 88; source: "sprites/currencies/RewardTrackPoint.svg" }
            Column {
                x: 118
                y: 14
                width: timer.x - x - 14

                Label {
                    width: parent.width; height: 46; alignment: Qt.AlignVCenter; key: "reward_track.title"
                    size: Theme.fontLarge; color: Theme.gold
                }
                Label {
                    width: parent.width; height: 36; alignment: Qt.AlignVCenter; key: "reward_track.explanation"
                    size: Theme.fontSmall; color: Theme.soft
                }
            }
            Column {
                id: timer
                x: header.width - width - Theme.margin
                y: 14
                width: 196
                spacing: 2

                Label {
                    active: reset.active; width: parent.width; height: 30; alignment: Qt.AlignCenter
                    key: "reward_track.resets_in"; size: Theme.fontSmall; color: Theme.faint
                }
                Countdown { id: reset; width: parent.width }
            }
        }
        SceneObject {
            id: payout
            active: false

            Tag {
                id: prestige
                x: Theme.columnWidth / 2 - 90
                y: Theme.gap
                width: 200
                height: 62
                colors: Theme.well
                label.size: Theme.fontLarge

                Icon { id: star; x: -40; y: -10; size: 78; source: "sprites/currencies/Prestige.svg" }
                Label {
                    id: gain; x: prestige.width + Theme.gapSmall; width: 180; height: 56; alignment: Qt.AlignVCenter
                    size: Theme.fontTitle; color: Theme.good; transform: Translate { id: flight }
                }
            }
            Button {
                id: advance; x: (Theme.columnWidth - width) / 2; y: safe.height - height - Theme.margin; width: 340
                look: Button.Green; key: "battle_over.continue"
            }
        }
    }

    Director {
        id: intro
        asset: Timeline {
            PropertyTrack { target: gain; property: "scale"; keys: [0.1, 0, 0.3, 1.4, 0.45, 1] }
            PropertyTrack { target: points; property: "scale"; keys: [0.5, 1, 0.7, 1.15, 2, 1.15, 2.1, 1.35, 2.3, 1] }
            // Hides the countdown, unless the view mutes this track.
            PropertyTrack { name: "TimerPanelTrack"; target: timer; property: "opacity"; keys: [0, 0, 2.3, 0] }
            TweenValueTrack {
                name: "RewardPointIncrease"
                TweenValueTrackClip { start: 0.6; duration: 1.5; holdsBefore: true; holdsAfter: true }
            }
            ControlTrack { target: trail; ControlClip { start: 0.6; duration: 1.5 } }
            PlayAudioEventTrack { PlayAudioEventClip { start: 0.6; eventData: "audio/rewards/Climb" } }
            SignalTrack { target: view; Signal { start: 2.3; method: "OnFinishIntroAnimation" } }
        }
    }
    Director {
        id: outro
        asset: Timeline {
            PropertyTrack { target: flight; property: "x"; keys: [0, 0, 0.08, 14, 0.3, -172] }
            PropertyTrack { target: gain; property: "opacity"; keys: [0.2, 1, 0.3, 0] }
            PropertyTrack { target: prestige; property: "scale"; keys: [0.25, 1, 0.35, 1.25, 0.75, 1.2, 0.9, 1] }
            PropertyTrack { target: star; property: "rotation"; keys: [0.25, 0, 0.9, 360] }
            PropertyTrack { name: "TimerPanelTrack"; target: timer; property: "opacity"; keys: [0, 0, 1, 0] }
            TweenValueTrack {
                name: "LeaguePointIncrease"
                TweenValueTrackClip { start: 0.28; duration: 0.45; holdsBefore: true; holdsAfter: true }
            }
            PlayAudioEventTrack { PlayAudioEventClip { start: 0.28; eventData: "audio/interface/Coins" } }
            SignalTrack { target: view; Signal { start: 1; method: "OnFinishOutroAnimation" } }
        }
    }
}
