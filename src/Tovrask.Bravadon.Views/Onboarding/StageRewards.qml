import Host.Qt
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
        height: 128

        Pressable {
            id: button
            anchors.fill: parent

            Plate { anchors.fill: parent }
            // With this size, a character's hair ends at the edge of the plate.
            Icon { id: icon; x: (button.width - size) / 2; y: 3; size: 116 }
            Label { id: amount; x: 8; y: 86; width: button.width - 2 * x; alignment: Qt.AlignHCenter }
        }
        TooltipSettingsComponent { id: tooltip; arrowPosition: 3; offset: "0,64"; arrowOffset: "0,64" }
    }
    height: 128

    Row { id: row; x: (parent.width - width) / 2; spacing: Theme.gapSmall }
}
