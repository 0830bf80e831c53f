import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

RankChangeViewMocker {
    rankChangePrefab: Component { RankChangeState {} }
    holder: stage
    previousButton: previous
    nextButton: next
    tierUpButton: tierUp
    rankUpButton: rankUp
    mythicButton: mythic
    downButton: down
    gainButton: gain
    lossButton: loss
    anchors.fill: parent

    component Action: Button { width: 160; height: Theme.smallButtonHeight }

    Item { id: stage; anchors.fill: parent }
    Grid {
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; margins: Theme.margin }
        spacing: Theme.gapSmall

        Action { id: previous; text: "<" }
        Action { id: next; text: ">" }
        Action { id: gain; text: "+50" }
        Action { id: loss; text: "-50" }
        Action { id: tierUp; text: "Tier up" }
        Action { id: rankUp; text: "Rank up" }
        Action { id: mythic; text: "Top rank" }
        Action { id: down; text: "Down" }
    }
}
