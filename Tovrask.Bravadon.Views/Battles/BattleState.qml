import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import Tovrask.Timeline
import "../Controls"

BattleStateUiView {
    id: view
    battleHeaderUiView: header
    battleOvertimeUiView: overtime
    speedUpPanelUiView: speeds

    anchors.fill: parent

    BattleHeaderUiView {
        id: header
        playerNameText: playerName
        opponentNameText: opponentName
        playerSkewedRectangleComponent: playerHealth
        opponentSkewedRectangleComponent: opponentHealth
        width: view.width
        height: 110

        Rectangle { width: parent.width; height: 92; color: "#c033164f" }

        TextComponent {
            id: playerName
            x: 24; y: 12
            width: 300
            shrinks: true
            font.pixelSize: 28
            font.bold: true
        }
        TextComponent {
            id: opponentName
            x: view.width - width - 24; y: 12
            width: 300
            shrinks: true
            alignment: Qt.AlignRight
            font.pixelSize: 28
            font.bold: true
        }
        SkewedRectangleComponent {
            id: playerHealth
            x: 24; y: 54
            width: 310; height: 26
            skewAngle: 18
            source: "sprites/shared/BarFill.svg"
            border: 12
            colors: ({main: "#45b94e", light: "#b6f58a", dark: "#2a8b4c"})
        }
        SkewedRectangleComponent {
            id: opponentHealth
            x: view.width - width - 24; y: 54
            width: 310; height: 26
            skewAngle: 18
            source: "sprites/shared/BarFill.svg"
            border: 12
            colors: ({main: "#f4593b", light: "#ffa25e", dark: "#c83a3c"})
        }
        TextComponent {
            anchors.horizontalCenter: parent.horizontalCenter
            y: 40
            text: "VS"
            font.pixelSize: 34
            font.bold: true
            color: "#ffd24a"
            outlineColor: "#33164f"
            outlineWidth: 4
        }
    }

    BattleOvertimeUiView {
        id: overtime
        active: false
        countdownText: countdown
        overtimeTimeline: pulse
        anchors.horizontalCenter: parent.horizontalCenter
        y: 120
        width: 120
        height: 90

        TextComponent {
            id: countdown
            anchors.centerIn: parent
            font.pixelSize: 72
            font.bold: true
            color: "#ffd24a"
            outlineColor: "#33164f"
            outlineWidth: 6
        }
        Director {
            id: pulse
            endMode: Director.Loop
            asset: Timeline {
                PropertyTrack { target: countdown; property: "scale"; keys: [0, 1.25, 0.25, 1, 1, 1] }
            }
        }
    }

    BattlePassSpeedUpPanelUiView {
        id: speeds
        normalButton: normal
        speedup1Button: faster
        speedup2Button: fastest
        anchors.horizontalCenter: parent.horizontalCenter
        y: view.height - 110
        width: 396
        height: 84

        Button { id: normal; width: 124; height: 80; text: "×1" }
        Button { id: faster; x: 136; width: 124; height: 80; text: "×1.5" }
        Button { id: fastest; x: 272; width: 124; height: 80; text: "×2.5" }
    }

    LocalizedText {
        id: call
        key: "battle.begin"
        anchors.horizontalCenter: parent.horizontalCenter
        y: view.height * 0.36
        opacity: 0
        font.pixelSize: 120
        font.bold: true
        color: "#ffd24a"
        outlineColor: "#33164f"
        outlineWidth: 10
    }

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
