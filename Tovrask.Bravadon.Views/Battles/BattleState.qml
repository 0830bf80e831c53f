import Host.Qt
import QtQuick
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views
import Tovrask.Timeline
import "../Controls"

BattleStateUiView {
    id: view
    battleHeaderUiView: header
    battleOvertimeUiView: overtime
    speedUpPanelUiView: speeds

    anchors.fill: parent

    component Clock: ImageComponent {
        property alias text: seconds
        property bool isLate: false

        width: 84
        height: 84
        source: "sprites/battle/Clock.svg"
        colors: isLate ? ({main: "#f4593b", light: "#ffa25e", dark: "#c83a3c"}) : ({main: "#ffd24a", light: "#fff3b0", dark: "#f2a52c"})

        TextComponent {
            id: seconds
            anchors.centerIn: parent
            anchors.verticalCenterOffset: -2
            font.pixelSize: 42
            font.weight: Font.Black
            color: parent.isLate ? "#ffffff" : "#33164f"
        }
    }

    component Call: LocalizedText {
        width: 720
        alignment: Qt.AlignHCenter
        shrinks: true
        opacity: 0
        font.pixelSize: 120
        font.weight: Font.Black
        color: "#ffd24a"
        outlineColor: "#33164f"
        outlineWidth: 10
    }

    HeaderShade {}

    BattleHeaderUiView {
        id: header
        playerNameText: player.name
        opponentNameText: opponent.name
        playerSkewedRectangleComponent: player.health
        opponentSkewedRectangleComponent: opponent.health
        battleNumberUiView: round
        width: view.width
        height: 130

        HeaderSide {
            id: player
            x: 14
            y: 14
            colors: ({main: "#45b94e", light: "#b6f58a", dark: "#2a8b4c"})
        }
        HeaderSide {
            id: opponent
            x: view.width - width - 14
            y: 14
            isMirrored: true
            colors: ({main: "#f4593b", light: "#ffa25e", dark: "#c83a3c"})
        }
        RoundBadge { id: round; x: (view.width - width) / 2; y: 112 }
    }

    BattleOvertimeUiView {
        id: overtime
        active: false
        countdownText: countdown.text
        overtimeTimeline: pulse
        anchors.fill: parent

        component Glow: Rectangle {
            y: 130
            width: 110
            gradient: Gradient {
                orientation: Gradient.Horizontal
                GradientStop { position: 0; color: "#b0f4593b" }
                GradientStop { position: 1; color: "#00f4593b" }
            }
        }
        Item {
            id: alarm
            anchors.fill: parent

            Glow { height: view.height - y }
            Glow { x: view.width - width; height: view.height - y; rotation: 180 }
        }
        Clock { id: countdown; isLate: true; x: (view.width - width) / 2; y: 36 }
        Call { id: lateCall; key: "battle.overtime"; y: view.height * 0.36 }
        Director {
            playsWhenEnabled: true
            endMode: Director.Hold
            asset: Timeline {
                PropertyTrack { target: lateCall; property: "scale"; keys: [0, 2.6, 0.2, 0.92, 0.32, 1.04, 0.42, 1, 1.2, 1, 1.45, 1.4] }
                PropertyTrack { target: lateCall; property: "opacity"; keys: [0, 0, 0.12, 1, 1.2, 1, 1.45, 0] }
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
        anchors.horizontalCenter: parent.horizontalCenter
        y: view.height - 110
        width: row.width
        height: 84

        Row {
            id: row
            spacing: 14

            SpeedButton { id: normal; speedupOption: 0; text: "×1" }
            SpeedButton { id: faster; speedupOption: 1; text: "×1.5" }
            SpeedButton { id: fastest; speedupOption: 2; text: "×2.5"; lockedKey: "battle.speedup_premium" }
        }
    }

    Call { id: call; key: "battle.begin"; y: view.height * 0.36 }

    // They fight when it is over.
    StateTransitionComponent {
        defaultIn: TimelineEntry { transition: enter }
    }
    Director {
        id: enter
        asset: Timeline {
            PropertyTrack { target: header; property: "y"; keys: [0, -120, 0.35, 6, 0.45, 0] }
            PropertyTrack { target: speeds; property: "scale"; keys: [0, 0, 0.3, 0, 0.5, 1.1, 0.6, 1] }
            PropertyTrack { target: call; property: "opacity"; keys: [0, 0, 0.3, 0, 0.4, 1, 1, 1, 1.2, 0] }
            PropertyTrack { target: call; property: "scale"; keys: [0, 2, 0.3, 2, 0.5, 0.95, 0.6, 1, 1, 1, 1.2, 1.3] }
        }
    }
}
