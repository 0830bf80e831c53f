pragma ComponentBehavior: Bound
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

// Up to three rewards: RewardList { size: 64 }
RewardListUiView {
    id: list

    property real size: 72

    width: row.width
    height: size

    component Reward: RewardUiView {
        id: reward

        property bool hasPlus: true

        rewardImage: icon
        amountText: amount
        width: icon.x + icon.width
        height: list.size

        Label {
            active: reward.hasPlus; width: icon.x; height: list.size; size: list.size * 0.45
            alignment: Qt.AlignCenter; text: "+"
        }
        Icon { id: icon; x: reward.hasPlus ? list.size * 0.45 : 0; size: list.size }
        Label {
            id: amount; size: 12 + list.size * 0.2
            anchors { right: icon.right; bottom: icon.bottom; margins: -4 }
        }
    }

    Row { id: row; Reward { hasPlus: false } Reward {} Reward {} }
}
