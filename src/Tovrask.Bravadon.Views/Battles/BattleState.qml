import Host.Qt
import QtQuick
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views
import Tovrask.Timeline
import "../Controls"
import "../Events"
import "../Onboarding"

BattleStateUiView {
    id: view
    battleHeaderParent: header
    zombieApocalypseBattleUiView: horde
    artifactPanelUiView: artifacts
    synergyPanelUiView: synergies
    averageFpsComponent: fps
    battleOvertimeUiView: overtime
    speedUpPanelUiView: speeds
    battleTutorialOverlayUiViewPrefab: BattleTutorialOverlay {}
    slowmotionTimeline: slowMotion

    anchors.fill: parent

    // A large text that a timeline shows for a moment.
    component Call: Label {
        y: parent.height * 0.36
        width: parent.width
        alignment: Qt.AlignHCenter
        opacity: 0
        size: 120
        color: Theme.gold
    }

    component SpeedChangeButton: SpeedChangeButtonComponent {
        property alias text: face.text

        button: face
        width: 72
        height: 72

        Button { id: face; anchors.fill: parent }
    }

    AverageFpsComponent { id: fps }
    Shade { height: safe.y + 130 } // behind the header

    SafeArea {
        id: safe

        SceneObject { id: header; width: safe.width; height: 82 }
        ZombieHeader { id: horde; active: false; y: header.y }

        // The player's artifacts and synergies. Both lists stay hidden.
        BattleIconList { id: artifacts; active: false; x: Theme.gapSmall; y: header.height + 60 }
        BattleIconList { id: synergies; active: false; x: safe.width - width - Theme.margin; y: safe.height - 172 }

        // For developers: the speed of the whole game. A developer menu turns these buttons on.
        Row {
            x: Theme.gapSmall
            y: safe.height / 3
            spacing: Theme.gapTiny

            SpeedChangeButton { changeType: SpeedChangeButtonComponent.Decrease; text: "−" }
            SpeedChangeButton { changeType: SpeedChangeButtonComponent.Pause; text: "||" }
            SpeedChangeButton { changeType: SpeedChangeButtonComponent.Increase; text: "+" }
        }
    }

    BattleOvertimeUiView {
        id: overtime
        active: false
        countdownText: seconds
        overtimeTimeline: pulse
        anchors.fill: parent

        component Glow: Rectangle {
            width: 110
            height: parent.height
            gradient: Gradient {
                orientation: Gradient.Horizontal
                GradientStop { position: 0; color: Qt.alpha(Theme.red.main, 0.7) }
                GradientStop { position: 1; color: Qt.alpha(Theme.red.main, 0) }
            }
        }
        Item {
            id: alarm
            anchors.fill: parent

            Glow {}
            Glow { x: parent.width - width; rotation: 180 }
        }
        ImageComponent {
            id: countdown
            x: (view.width - width) / 2
            y: safe.y + header.height + Theme.gapSmall
            width: 72
            height: 72
            source: "sprites/battle/Clock.svg"
            colors: Theme.red

            Label {
                id: seconds
                anchors { fill: parent; bottomMargin: 4 }
                alignment: Qt.AlignCenter
                size: Theme.fontLarge
            }
        }
        Call { id: lateCall; key: "battle.overtime" }
        Director {
            playsWhenEnabled: true
            endMode: Director.Hold
            asset: Timeline {
                PropertyTrack {
                    target: lateCall; property: "scale"
                    keys: [0, 2.6, 0.2, 0.92, 0.32, 1.04, 0.42, 1, 1.2, 1, 1.45, 1.4]
                }
                PropertyTrack { target: lateCall; property: "opacity"; keys: [0, 0, 0.12, 1, 1.2, 1, 1.45, 0] }
                PlayAudioEventTrack { PlayAudioEventClip { eventData: "audio/interface/CountdownEnd" } }
            }
        }
        Director {
            id: pulse
            endMode: Director.Loop
            asset: Timeline {
                duration: 1
                PropertyTrack { target: countdown; property: "scale"; keys: [0, 1.45, 0.25, 1.12, 1, 1.12] }
                PropertyTrack { target: alarm; property: "opacity"; keys: [0, 1, 0.7, 0.35, 1, 1] }
                PlayAudioEventTrack { PlayAudioEventClip { eventData: "audio/interface/Countdown" } }
            }
        }
    }

    BattlePassSpeedUpPanelUiView {
        id: speeds
        normalSpeedButtonComponent: normal
        speedUpButtonComponent: faster
        speedUp2ButtonComponent: fastest
        x: safe.x + safe.width - width - Theme.margin // on the right, because the hero needs the left corner
        y: safe.y + safe.height - height - Theme.gap
        width: row.width
        height: normal.height

        Row {
            id: row
            spacing: 14

            SpeedButton { id: normal; speedupOption: 0; factor: 1 }
            SpeedButton { id: faster; speedupOption: 1; factor: 1.5 }
            SpeedButton { id: fastest; speedupOption: 2; factor: 2.5; lockedKey: "battle.speedup_premium" }
        }
    }

    Call { id: call; key: "battle.begin" }

    // For the tutorial about the hero's ability.
    Director {
        id: slowMotion
        clock: Director.Unscaled
        asset: Timeline {
            PlayableTrack { TimeScaleTimelineAsset { duration: 3; timescaleWarp: [0, 0.35, 2.4, 0.35, 3, 1] } }
        }
    }

    // The champions start to fight after this transition.
    StateTransitionComponent {
        defaultIn: TimelineEntry { transition: enter }
        transitionsIn: [ // No animation plays after these screens, because the battle only continues.
            TransitionEntry { stateName: "MessageBoxStateController" },
            TransitionEntry { stateName: "SpeechDialogStateController" }
        ]
    }
    Director {
        id: enter
        asset: Timeline {
            PropertyTrack { target: header; property: "y"; keys: [0, -200, 0.35, 6, 0.45, 0] }
            PropertyTrack { target: speeds; property: "scale"; keys: [0, 0, 0.3, 0, 0.5, 1.1, 0.6, 1] }
            PropertyTrack { target: call; property: "opacity"; keys: [0, 0, 0.3, 0, 0.4, 1, 1, 1, 1.2, 0] }
            PropertyTrack { target: call; property: "scale"; keys: [0, 2, 0.3, 2, 0.5, 0.95, 0.6, 1, 1, 1, 1.2, 1.3] }
        }
    }
}
