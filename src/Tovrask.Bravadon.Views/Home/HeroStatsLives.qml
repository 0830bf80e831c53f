pragma ComponentBehavior: Bound
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

HeroStatsLivesUiView {
    id: lives
    anchors.fill: parent

    Row {
        anchors.left: parent.left
        spacing: 2

        Repeater {
            model: lives.livesTotal
            Icon {
                required property int index

                size: Math.min(42, lives.width / lives.livesTotal - 2)
                source: index < lives.livesLeft ? "sprites/symbols/Heart.svg" : "sprites/symbols/HeartEmpty.svg"
            }
        }
    }
}
