import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import Tovrask.Timeline

// "12 (7 + 5) × 1", with symbols for the hero's lost health, the champions and the hero.
EndOfRoundStatsUiView {
    id: details
    damageText: damage
    championsDamageText: champions
    heroDamageText: hero
    roundMultiplierText: round
    briefStatisticsText: brief
    damageBreakdownContainer: breakdown
    totalDamage: total
    width: 560
    height: 170

    component Figures: TextComponent {
        height: 52
        alignment: Qt.AlignVCenter
        font.pixelSize: 38
        font.weight: Font.Black
    }
    ImageComponent {
        anchors.fill: parent
        border: 40
        source: "sprites/shared/Panel.svg"
        colors: ({main: "#5b3fa6", light: "#7d5fd0", dark: "#3b2675"})
    }
    TextComponent {
        id: brief
        y: 52
        width: parent.width
        alignment: Qt.AlignHCenter
        shrinks: true
        font.pixelSize: 44
        font.weight: Font.Black
        outlineColor: "#33164f"
        outlineWidth: 4
    }
    SceneObject {
        id: total
        x: 36
        y: 32
        width: 190
        height: 100

        ImageComponent { width: 100; height: 100; source: "sprites/symbols/Heart.svg" }
        TextComponent {
            id: damage
            x: 108
            y: 13
            font.pixelSize: 56
            font.weight: Font.Black
            color: "#ffa25e"
            outlineColor: "#33164f"
            outlineWidth: 5
        }
    }
    SceneObject {
        id: breakdown
        x: 250
        y: 52
        width: 320
        height: 60

        Row {
            anchors.verticalCenter: parent.verticalCenter
            spacing: 3

            Figures { text: "(" }
            ImageComponent { width: 42; height: 48; keepsShape: true; source: "sprites/symbols/Knight.svg" }
            Figures { id: champions }
            Figures { text: "+" }
            ImageComponent { width: 44; height: 46; keepsShape: true; source: "sprites/battle/Crown.svg" }
            Figures { id: hero }
            Figures { text: ") ×" }
            Figures { id: round }
        }
    }
    Director {
        playsWhenEnabled: true
        asset: Timeline { PropertyTrack { target: details; property: "scale"; keys: [0, 0.5, 0.16, 1.08, 0.26, 1] } }
    }
}
