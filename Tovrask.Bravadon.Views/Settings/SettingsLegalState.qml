import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

SettingsLegalStateUiView {
    id: view
    hasOverlayBackground: true
    closeScreenButton: close
    notices: choice
    noticeScroll: scroll
    noticeText: notice

    anchors.fill: parent

    ImageComponent {
        id: box
        anchors.centerIn: parent
        width: 660
        height: 980
        border: 44
        source: "sprites/shared/Panel.svg"
        colors: ({main: "#5b3fa6", light: "#7d5fd0", dark: "#3b2675"})

        ToggleGroupComponent {
            id: choice
            togglesInGroup: [terms, privacy, licences]
            x: 36
            y: 116

            function lookOf(index: int): string { return currentState === index ? "green" : "purple" }

            Button { id: terms; width: 188; height: 80; look: choice.lookOf(0); key: "legal.terms" }
            Button { id: privacy; x: 200; width: 188; height: 80; look: choice.lookOf(1); key: "legal.privacy" }
            Button { id: licences; x: 400; width: 188; height: 80; look: choice.lookOf(2); key: "legal.licences" }
        }
        ImageComponent {
            x: 36
            y: 216
            width: 588
            height: 716
            border: 44
            source: "sprites/shared/Panel.svg"
            colors: ({main: "#3b2675", light: "#4c3191", dark: "#33164f"})

            ScrollArea {
                id: scroll
                x: 30
                y: 26
                width: 528
                height: 654
                clip: true
                orientation: Qt.Vertical
                content: notice

                TextComponent { id: notice; width: 528; wraps: true; font.pixelSize: 28; font.bold: true }
            }
        }
        ImageComponent {
            x: 12
            y: -62
            width: 636
            height: 165
            source: "sprites/shared/Ribbon.svg"
            colors: ({main: "#f4593b", light: "#ffa25e", dark: "#c83a3c"})

            LocalizedText {
                key: "settings.legal"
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
            icon: "sprites/symbols/Cross.svg"
        }
    }
    Director {
        playsWhenEnabled: true
        asset: Timeline { PropertyTrack { target: box; property: "scale"; keys: [0, 0.7, 0.12, 1.05, 0.2, 1] } }
    }
}
