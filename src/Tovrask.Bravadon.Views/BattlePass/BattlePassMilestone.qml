import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"
import "../Rewards"

BattlePassMilestoneUiView {
    id: row

    readonly property real middle: Theme.columnWidth / 2

    freeRewardCellUiView: free
    premiumRewardCellUiView: premium
    milestoneIcon: tier
    progressBar: line
    reachedLook: reached
    currentLook: current
    crown: crown

    width: Theme.columnWidth
    height: 216

    // The line comes up from the shield of the tier below.
    Rectangle { x: row.middle - 15; y: line.y; width: 30; height: line.height; color: Theme.night }
    ImageComponent {
        id: line; x: row.middle - 10; y: 138; width: 20; height: 154; fillFrom: ImageComponent.Bottom
        source: "sprites/battlePass/Line.svg"
    }
    Rectangle { x: 200; y: 101; width: row.width - 2 * x; height: 10; color: reached.active ? Theme.gold : Theme.night }
    SceneObject { id: reached }
    SceneObject {
        id: current
        x: row.middle
        y: 106
        Rays { size: 240; secondsPerTurn: 12 }
    }
    BattlePassCell { id: free; x: 44; y: 20 }
    BattlePassCell {
        id: premium; x: Theme.columnWidth - width - 44; y: 20
        colors: Theme.toneOf(Qt.darker(Theme.yellow.dark, 1.25))
    }
    TierShield {
        id: tier; x: row.middle - size / 2; y: 64; size: 88
        colors: reached.active ? Theme.yellow : current.active ? Theme.blue : Theme.grey
    }
    Icon { id: crown; x: row.middle - size / 2; y: 10; size: 64; source: "sprites/battlePass/Crown.svg" }
}
