import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"
import "../Tournaments"

SettingsStateUiView {
    id: view
    closeButton: close
    musicToggle: music
    sfxToggle: sounds
    qualityToggleGroup: quality
    legalButton: legal
    versionLink: version
    uidLink: uid
    uidCopiedDirector: copied
    copyrightText: copyright

    readonly property real spare: height - 1280 // on tall screens
    readonly property var panelColors: ({main: "#5b3fa6", light: "#7d5fd0", dark: "#3b2675"})

    anchors.fill: parent

    TournamentBackdrop { anchors.fill: parent }

    ImageComponent {
        id: ribbon
        x: 80
        y: 64 + view.spare * 0.25
        width: 560
        height: 145
        source: "sprites/shared/Ribbon.svg"
        colors: ({main: "#f4593b", light: "#ffa25e", dark: "#c83a3c"})

        LocalizedText {
            key: "settings.header"
            x: 90
            y: 22
            width: parent.width - 180
            alignment: Qt.AlignHCenter
            shrinks: true
            font.pixelSize: 54
            font.weight: Font.Black
            outlineColor: "#33164f"
            outlineWidth: 6
        }
    }
    Button { id: close; x: view.width - 94; y: ribbon.y - 20; width: 80; height: 80; icon: "sprites/symbols/Cross.svg" }

    ImageComponent {
        id: soundPanel
        x: 50
        y: ribbon.y + 196
        width: 620
        height: 270
        border: 40
        source: "sprites/shared/Panel.svg"
        colors: view.panelColors

        SettingsLabel { x: 44; y: 42; key: "settings.music"; icon: "sprites/symbols/Music.svg" }
        Toggle { id: music; x: 444; y: 40 }
        Rectangle { x: 44; y: 126; width: 532; height: 4; radius: 2; color: "#3b2675" }
        SettingsLabel { x: 44; y: 154; key: "settings.sounds"; icon: "sprites/symbols/Sound.svg" }
        Toggle { id: sounds; x: 444; y: 152 }
    }
    ImageComponent {
        id: qualityPanel
        x: 50
        y: soundPanel.y + 304
        width: 620
        height: 262
        border: 40
        source: "sprites/shared/Panel.svg"
        colors: view.panelColors

        SettingsLabel { x: 44; y: 36; key: "settings.quality"; icon: "sprites/effects/Star.svg" }
        ToggleGroupComponent {
            id: quality
            togglesInGroup: [low, medium, high]
            x: 40
            y: 122

            function lookOf(index: int): string { return currentState === index ? "green" : "purple" }

            Button { id: low; width: 172; height: 88; look: quality.lookOf(0); key: "settings.quality.low" }
            Button { id: medium; x: 184; width: 172; height: 88; look: quality.lookOf(1); key: "settings.quality.medium" }
            Button { id: high; x: 368; width: 172; height: 88; look: quality.lookOf(2); key: "settings.quality.high" }
        }
    }
    Button { id: legal; x: (view.width - width) / 2; y: qualityPanel.y + 300; width: 340; look: "blue"; key: "settings.legal" }

    TextComponent {
        id: version
        y: view.height - 194 - view.spare * 0.15
        width: view.width
        alignment: Qt.AlignHCenter
        font.pixelSize: 30
        font.bold: true
        outlineColor: "#33164f"
        outlineWidth: 3
    }
    TextComponent {
        id: uid
        y: version.y + 46
        width: view.width
        alignment: Qt.AlignHCenter
        shrinks: true
        font.pixelSize: 24
        color: "#ffe28a"
    }
    TextComponent {
        id: copyright
        y: version.y + 88
        width: view.width
        alignment: Qt.AlignHCenter
        font.pixelSize: 22
        color: "#cfc0f2"
    }

    Director {
        id: copied
        asset: Timeline { PropertyTrack { target: uid; property: "scale"; keys: [0, 1, 0.08, 1.25, 0.3, 1] } }
    }
    Director {
        playsWhenEnabled: true
        asset: Timeline {
            PropertyTrack { target: ribbon; property: "scale"; keys: [0, 0, 0.22, 1.12, 0.32, 0.97, 0.4, 1] }
            PropertyTrack { target: soundPanel; property: "x"; keys: [0, -640, 0.08, -640, 0.3, 62, 0.4, 50] }
            PropertyTrack { target: qualityPanel; property: "x"; keys: [0, 740, 0.16, 740, 0.38, 38, 0.48, 50] }
            PropertyTrack { target: legal; property: "scale"; keys: [0, 0, 0.34, 0, 0.5, 1.08, 0.58, 1] }
        }
    }
}
