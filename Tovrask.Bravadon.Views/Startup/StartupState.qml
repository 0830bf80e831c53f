import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"
import "../Figures"

StartupStateUiView {
    id: view

    loadingBar: bar
    connectingToServerText: connecting
    error: failure
    errorText: reason
    retryButton: retry

    readonly property real spare: height - 1280 // Tall screens get more sky above the name and more room around the bar.

    anchors.fill: parent

    Rectangle {
        anchors.fill: parent
        gradient: Gradient {
            GradientStop { position: 0; color: "#2a1a5a" }
            GradientStop { position: 0.45; color: "#553a9c" }
            GradientStop { position: 0.7; color: "#3b2a78" }
        }
    }

    Item {
        id: world
        y: view.spare * 0.6

        ImageComponent { y: -215; source: "sprites/startup/Backdrop.svg" }

        Repeater {
            model: 8
            ImageComponent {
                required property int index
                x: index * 96 - 30
                y: 645 + index % 2 * 10
                width: 74
                height: 93
                source: "sprites/scenery/Tree.svg"
            }
        }
        ImageComponent { x: -60; y: 610; width: 126; height: 158; source: "sprites/scenery/Tree.svg" }
        ImageComponent { x: 654; y: 610; width: 126; height: 158; source: "sprites/scenery/Tree.svg" }
        ImageComponent { x: 20; y: 640; width: 144; height: 180; source: "sprites/scenery/Tree.svg" }
        ImageComponent { x: 556; y: 640; width: 144; height: 180; source: "sprites/scenery/Tree.svg" }

        Rectangle {
            y: 1050
            width: view.width
            height: view.height
            gradient: Gradient {
                GradientStop { position: 0; color: "#392670" }
                GradientStop { position: 0.25; color: "#2a1a58" }
            }
        }
        // The steps in front of the stage.
        Rectangle { y: 1096; width: view.width; height: 24; color: "#6b4a9e" }
        Rectangle { y: 1120; width: view.width; height: 6; color: "#33164f" }
        Rectangle { y: 1126; width: view.width; height: 16; color: "#54378a" }
        Rectangle { y: 1142; width: view.width; height: 6; color: "#33164f" }

        ImageComponent { x: -41; y: 760; source: "sprites/startup/Stage.svg" }

        Repeater {
            model: [Qt.rect(46, 890, 204, 52), Qt.rect(473, 890, 204, 52), Qt.rect(238, 1004, 234, 58)]
            ImageComponent {
                required property rect modelData
                x: modelData.x
                y: modelData.y
                width: modelData.width
                height: modelData.height
                source: "sprites/shared/Shadow.svg"
            }
        }
        Rig { x: 300; y: 655; scale: 1.75; character: "MagmaDrake" }
        Rig { x: 515; y: 762; scale: 2.25; isMirrored: true; character: "IceSorcerer" }
        Rig { x: 88; y: 763; scale: 2.3; character: "DesertRanger" }
        Rig { x: 295; y: 880; scale: 2.55; character: "EmpireKnight" }

        ImageComponent { x: -162; y: 784; width: 408; height: 408; source: "sprites/scenery/Glow.svg" }
        ImageComponent { x: 474; y: 784; width: 408; height: 408; source: "sprites/scenery/Glow.svg" }
        ImageComponent { x: 4; y: 936; width: 75; height: 170; source: "sprites/scenery/Torch.svg" }
        ImageComponent { x: 641; y: 936; width: 75; height: 170; source: "sprites/scenery/Torch.svg" }
    }

    ImageComponent {
        x: 10
        y: 6 + view.spare * 0.35
        source: "sprites/startup/Logo.svg"
    }

    ImageComponent {
        id: frame
        anchors.horizontalCenter: parent.horizontalCenter
        y: view.height - 106 - view.spare * 0.2
        width: 560
        height: 52
        border: 26
        source: "sprites/shared/BarFrame.svg"

        ImageComponent {
            id: bar
            x: 14
            y: 14
            width: 532
            height: 24
            border: 12
            fillAmount: 0
            colors: ({main: "#45b94e", light: "#b6f58a", dark: "#2a8b4c"})
            source: "sprites/shared/BarFill.svg"
        }
    }

    LocalizedText {
        id: connecting
        key: "startup.connecting_to_server"
        anchors.horizontalCenter: parent.horizontalCenter
        anchors.top: frame.bottom
        anchors.topMargin: 8
        width: 660
        alignment: Qt.AlignHCenter
        wraps: true
        active: false
    }

    ImageComponent {
        id: failure
        anchors.horizontalCenter: parent.horizontalCenter
        anchors.bottom: frame.top
        anchors.bottomMargin: 24
        width: 620
        height: explanation.height + 72
        border: 32
        source: "sprites/shared/Button.svg"
        colors: ({main: "#4b3288", light: "#7a55c7", dark: "#2a1a58"})
        active: false

        Column {
            id: explanation
            anchors.centerIn: parent
            width: 540
            spacing: 28

            TextComponent {
                id: reason
                width: parent.width
                alignment: Qt.AlignHCenter
                wraps: true
                font.pixelSize: 30
            }
            Button {
                id: retry
                anchors.horizontalCenter: parent.horizontalCenter
                width: 300
                look: "green"
                key: "startup.retry"
            }
        }
    }
}
