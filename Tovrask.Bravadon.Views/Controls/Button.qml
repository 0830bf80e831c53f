import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views

// A button as players know it: it gives way below the finger and springs back.
//   Button { width: 300; look: "green"; text: "..."; icon: "sprites/symbols/Heart.svg" }
ButtonComponent {
    id: button

    property string look: "purple" // or "yellow", "green", "red", "blue", "grey"
    property string icon
    property real iconSize: height * 0.56
    property string key // of its text, unless that is set
    property alias text: label.text
    property alias font: label.font

    readonly property var looks: ({
        purple: {main: "#7a55c7", light: "#a888ea", dark: "#4c3191"},
        yellow: {main: "#ffd24a", light: "#fff3b0", dark: "#e08f22"},
        green: {main: "#45b94e", light: "#a8ec72", dark: "#2a8b4c"},
        red: {main: "#f4593b", light: "#ffa25e", dark: "#c83a3c"},
        blue: {main: "#3f9ff2", light: "#bfeaff", dark: "#2a63c8"},
        grey: {main: "#8d86a0", light: "#b9b3c9", dark: "#625b78"}
    })
    readonly property real lip: isPressed ? 5 : 0

    implicitWidth: 240
    implicitHeight: 96
    width: implicitWidth
    height: implicitHeight

    background: face
    pressedTimeline: pressed
    pressedDisabledTimeline: refused
    clickedTimeline: clicked
    pressedAudio: "audio/interface/Button"
    pressedDisabledAudio: "audio/interface/Refused"

    ImageComponent {
        id: face
        y: button.lip
        width: button.width
        height: button.height - button.lip
        border: 32
        source: "sprites/shared/Button.svg"
        colors: button.looks[button.isInteractable ? button.look : "grey"]
    }
    Row {
        anchors.centerIn: parent
        anchors.verticalCenterOffset: button.lip - 5
        spacing: 10

        ImageComponent {
            active: button.icon !== ""
            width: button.iconSize
            height: button.iconSize
            keepsShape: true
            source: button.icon
        }
        LocalizedText {
            id: label
            key: button.key
            anchors.verticalCenter: parent.verticalCenter
            font.pixelSize: Math.min(34, button.height * 0.38)
            font.bold: true
            outlineColor: "#33164f"
            outlineWidth: 3
        }
    }

    Director {
        id: pressed
        asset: Timeline {
            PropertyTrack { name: "PressedTrack"; property: "scale"; keys: [0, 1, 0.06, 0.93, 0.2, 1.02, 0.28, 1] }
        }
    }
    Director {
        id: clicked
        asset: Timeline {
            PropertyTrack { name: "PressedTrack"; property: "scale"; keys: [0, 0.95, 0.1, 1.05, 0.22, 1] }
        }
    }
    Director {
        id: refused
        asset: Timeline {
            PropertyTrack {
                name: "PressedTrack"
                property: "rotation"
                keys: [0, 0, 0.05, -3, 0.13, 3, 0.2, -2, 0.28, 0]
            }
        }
    }
}
