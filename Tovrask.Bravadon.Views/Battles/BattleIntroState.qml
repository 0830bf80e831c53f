import Host.Qt
import QtQuick
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views
import Tovrask.Timeline

BattleIntroStateUiView {
    id: view
    playerSide: player
    enemySide: enemy
    battleNumberText: number

    readonly property real middle: height / 2 - 20

    anchors.fill: parent

    Rectangle { id: shade; anchors.fill: parent; color: "#2a1247"; opacity: 0 }

    HeroBattleIntro {
        id: enemy
        y: view.middle - 400
        isMirrored: true
        colors: ({main: "#f4593b", light: "#ffa25e", dark: "#c83a3c"})
    }
    HeroBattleIntro {
        id: player
        y: view.middle - 10
        colors: ({main: "#45b94e", light: "#b6f58a", dark: "#2a8b4c"})
    }
    ImageComponent {
        id: versus
        x: (view.width - width) / 2 + 60
        y: view.middle - height / 2 + 4
        width: 220
        height: 220
        source: "sprites/battle/Versus.svg"

        TextComponent {
            id: number
            anchors.fill: parent
            anchors.margins: 24
            alignment: Qt.AlignCenter
            shrinks: true
            font.pixelSize: 58
            font.weight: Font.Black
            color: "#f4593b"
            outlineColor: "#33164f"
            outlineWidth: 6
        }
    }

    // The battle follows when it is over.
    StateTransitionComponent {
        defaultIn: TimelineEntry { transition: enter }
    }
    Director {
        id: enter
        endMode: Director.Hold
        asset: Timeline {
            PropertyTrack { target: shade; property: "opacity"; keys: [0, 0, 0.2, 0.7, 1.6, 0.7, 1.9, 0] }
            PropertyTrack { target: enemy; property: "x"; keys: [0, 760, 0.28, -150, 0.36, -120, 1.6, -100, 1.68, -70, 1.9, -980] }
            PropertyTrack { target: player; property: "x"; keys: [0.08, -980, 0.36, -90, 0.44, -120, 1.6, -140, 1.68, -170, 1.9, 760] }
            PropertyTrack { target: versus; property: "scale"; keys: [0, 0, 0.4, 0, 0.52, 1.35, 0.62, 0.94, 0.7, 1, 1.6, 1.04, 1.75, 0] }
            PropertyTrack { target: versus; property: "rotation"; keys: [0.4, -40, 0.62, 6, 0.72, 0] }
            PlayAudioEventTrack { PlayAudioEventClip { start: 0.1; eventData: "audio/interface/Intro" } }
        }
    }
}
