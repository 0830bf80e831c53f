import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

MessageBoxStateUiView {
    hasOverlayBackground: true
    headerText: header
    messageText: message
    closeButton: close
    mainButton: main
    secondaryButton: secondary

    anchors.fill: parent

    ImageComponent {
        id: box
        anchors.centerIn: parent
        width: 620
        height: content.height + 170
        border: 40
        source: "sprites/shared/Panel.svg"
        colors: ({main: "#5b3fa6", light: "#7d5fd0", dark: "#3b2675"})

        Column {
            id: content
            x: 40
            y: 108
            width: 540
            spacing: 40

            TextComponent {
                id: message
                width: parent.width
                alignment: Qt.AlignHCenter
                wraps: true
                font.pixelSize: 34
                font.bold: true
            }
            Row {
                anchors.horizontalCenter: parent.horizontalCenter
                spacing: 28

                Button { id: secondary; active: false }
                Button { id: main; active: false }
            }
        }
        ImageComponent {
            x: -8
            y: -62
            width: 636
            height: 165
            source: "sprites/shared/Ribbon.svg"
            colors: ({main: "#f4593b", light: "#ffa25e", dark: "#c83a3c"})

            TextComponent {
                id: header
                x: 100
                y: 32
                width: 436
                alignment: Qt.AlignHCenter
                shrinks: true
                font.pixelSize: 48
                font.weight: Font.Black
                outlineColor: "#33164f"
                outlineWidth: 5
            }
        }
        Button {
            id: close
            anchors.right: parent.right
            anchors.top: parent.top
            anchors.margins: -18
            width: 72
            height: 72
            look: "red"
            text: "×"
            active: false
        }
    }
    Director {
        playsWhenEnabled: true
        clock: Director.Unscaled // The game stands still.
        asset: Timeline { PropertyTrack { target: box; property: "scale"; keys: [0, 0.7, 0.12, 1.05, 0.2, 1] } }
    }
}
