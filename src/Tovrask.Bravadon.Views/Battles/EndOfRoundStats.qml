import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

// Shows who loses health, how much, and how the damage adds up: "12 = (5 + 1) × 2", with a word under each term. The
// damage that artifacts add or subtract is shown below.
EndOfRoundStatsUiView {
    id: details
    whoLosesText: loser
    damageText: damage
    championsDamageText: champions.number
    heroDamageText: hero.number
    roundMultiplierText: round.number
    artifactsDamageText: artifacts
    briefStatisticsText: brief
    damageBreakdownContainer: breakdown
    totalDamage: total
    width: 592
    height: 186

    component Sign: Label { height: 56; alignment: Qt.AlignCenter; size: Theme.fontLarge; color: Theme.faint }
    component Term: Item {
        property alias key: word.key
        readonly property alias number: number
        readonly property alias wordY: word.y

        width: 76
        height: word.y + word.height

        Label { id: number; width: parent.width; height: 56; alignment: Qt.AlignCenter; size: Theme.fontTitle }
        Label {
            id: word; x: -Theme.gapSmall; y: 62; width: parent.width - 2 * x; alignment: Qt.AlignHCenter
            size: Theme.fontSmall; color: Theme.soft
        }
    }

    Panel { anchors.fill: parent }
    // This text can replace all numbers.
    Label {
        id: brief; x: Theme.margin; width: parent.width - 2 * x; height: parent.height - 14
        alignment: Qt.AlignCenter; size: Theme.fontTitle
    }
    SceneObject {
        id: total

        Label {
            id: loser; x: Theme.margin; y: 20; width: details.width - 2 * x; alignment: Qt.AlignHCenter
            color: Theme.gold
        }
        Icon {
            id: heart
            x: breakdown.active ? Theme.gapSmall : (details.width - width - damage.width) / 2
            y: 61
            size: 70
            source: "sprites/symbols/BrokenHeart.svg"
        }
        Label {
            id: damage; x: heart.x + heart.width; y: heart.y; width: 76; height: heart.height
            alignment: Qt.AlignCenter; size: Theme.fontHuge; color: Theme.bad
        }
    }
    SceneObject {
        id: breakdown
        x: 180
        y: 68

        Row {
            Sign { text: "= (" }
            Term { id: champions; width: 120; key: "battle_over.champions" }
            Sign { text: "+" }
            Term { id: hero; key: "battle_over.hero" }
            Sign { text: ") ×" }
            Term { id: round; key: "battle_over.round" }
        }
        Row {
            x: heart.x - breakdown.x
            y: champions.wordY
            visible: artifacts.text !== ""
            spacing: Theme.gapTiny

            Label {
                width: heart.width + damage.width; alignment: Qt.AlignRight; size: Theme.fontSmall; color: Theme.soft
                key: "player_profile.artifacts"
            }
            Label { id: artifacts; width: 50; size: Theme.fontSmall }
        }
    }
    Director {
        playsWhenEnabled: true
        asset: Timeline { PropertyTrack { target: details; property: "scale"; keys: [0, 0.5, 0.16, 1.08, 0.26, 1] } }
    }
}
