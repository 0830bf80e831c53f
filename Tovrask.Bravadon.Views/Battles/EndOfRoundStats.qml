import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import Tovrask.Timeline
import "../Controls"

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

    component Figures: Label {
        height: 52
        alignment: Qt.AlignVCenter
        size: Theme.fontLarge
    }

    Panel { anchors.fill: parent }
    Label {
        id: brief
        x: Theme.margin
        y: 46
        width: parent.width - 2 * x
        alignment: Qt.AlignHCenter
        size: Theme.fontTitle
    }
    SceneObject {
        id: total
        x: 36
        y: 32
        width: 190
        height: 100

        ImageComponent { width: 100; height: 100; source: "sprites/symbols/Heart.svg" }
        Label {
            id: damage
            x: 108
            y: 16
            width: 104
            size: Theme.fontTitle
            color: Theme.bad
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
