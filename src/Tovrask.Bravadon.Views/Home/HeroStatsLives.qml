pragma ComponentBehavior: Bound
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

// A row of hearts, which replaces the health bar in a duel.
HeroStatsLivesUiView {
    id: lives

    anchors.fill: parent

    Row {
        id: row
        anchors.left: parent.left // HeroDetails mirrors this anchor for the opponent.
        spacing: 2

        Repeater {
            model: lives.livesTotal

            Icon {
                required property int index

                size: Math.min(42, lives.width / lives.livesTotal - row.spacing)
                source: index < lives.livesLeft ? "sprites/symbols/Heart.svg" : "sprites/symbols/HeartEmpty.svg"
            }
        }
    }
}
