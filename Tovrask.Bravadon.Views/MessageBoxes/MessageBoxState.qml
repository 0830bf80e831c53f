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
        anchors.centerIn: parent
        width: 620
        height: content.height + 96
        border: 32
        source: "sprites/shared/Button.svg"
        colors: ({main: "#4b3288", light: "#7a55c7", dark: "#2a1a58"})

        Column {
            id: content
            anchors.centerIn: parent
            width: 540
            spacing: 36

            TextComponent {
                id: header
                anchors.horizontalCenter: parent.horizontalCenter
                font.pixelSize: 46
                font.bold: true
                color: "#ffd24a"
                outlineColor: "#33164f"
                outlineWidth: 4
            }
            TextComponent {
                id: message
                width: parent.width
                alignment: Qt.AlignHCenter
                wraps: true
                font.pixelSize: 32
            }
            Row {
                anchors.horizontalCenter: parent.horizontalCenter
                spacing: 28

                Button { id: secondary; active: false }
                Button { id: main; active: false }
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
}
