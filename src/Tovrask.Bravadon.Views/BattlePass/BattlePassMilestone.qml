import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

BattlePassMilestoneUiView {
    id: row

    readonly property real middle: width / 2

    freeRewardCellUiView: free
    premiumRewardCellUiView: premium
    milestoneIcon: tier
    progressBar: line
    reachedLook: reached
    currentLook: current
    crown: crown

    width: Theme.columnWidth
    height: 216 // BattlePassStateUiView.cpp needs the same height.

    // The line comes up from the shield of the tier below.
    Rectangle { x: row.middle - width / 2; y: line.y; width: 30; height: line.height; color: Theme.night }
    ImageComponent {
        id: line
        x: row.middle - width / 2; y: 138; width: 20; height: 154
        source: "sprites/battlePass/Line.svg"; fillFrom: ImageComponent.Bottom
    }
    // Another line connects the shield with both rewards.
    Rectangle {
        x: 200; y: current.y - height / 2; width: row.width - 2 * x; height: 10
        color: reached.active ? Theme.gold : Theme.night
    }
    SceneObject { id: reached } // only a state: active if the player has reached this tier
    SceneObject {
        id: current
        x: row.middle
        y: 106
        Rays { size: 240; secondsPerTurn: 12 }
    }
    BattlePassCell { id: free; x: 44; y: 20 }
    BattlePassCell {
        id: premium
        x: row.width - width - free.x; y: free.y
        colors: Theme.toneOf(Qt.darker(Theme.yellow.dark, 1.25))
    }
    TierShield {
        id: tier
        x: row.middle - size / 2; y: 64; size: 88
        colors: reached.active ? Theme.yellow : current.active ? Theme.blue : Theme.grey
    }
    Icon { id: crown; x: row.middle - size / 2; y: 10; size: 64; source: "sprites/battlePass/Crown.svg" }
}
