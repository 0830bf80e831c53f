import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

StageRewardsUiView {
    rewardsHolder: row
    stageRewardPrefab: StageRewardUiView {
        amountText: amount
        rewardIcon: icon
        rewardButton: button
        tooltipSetting: tooltip
        width: 124
        height: parent.height

        Pressable {
            id: button
            anchors.fill: parent

            Plate { anchors.fill: parent }
            // With this size, a character's hair ends at the edge of the plate.
            Icon { id: icon; x: (button.width - size) / 2; y: 3; size: 116 }
            Label { id: amount; x: 8; y: 86; width: button.width - 2 * x; alignment: Qt.AlignHCenter }
        }
        TooltipSettingsComponent {
            id: tooltip
            arrowPosition: 3 // at the bottom
            offset: Qt.point(0, button.height / 2)
            arrowOffset: Qt.point(0, button.height / 2)
        }
    }
    height: 128

    Row { id: row; x: (parent.width - width) / 2; height: parent.height; spacing: Theme.gapSmall }
}
