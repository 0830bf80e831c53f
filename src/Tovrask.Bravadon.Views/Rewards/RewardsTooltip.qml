import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"
import "../Tooltips"

RewardsTooltipUiView {
    property alias titleKey: title.key

    arrow: arrow
    content: bubble
    rowsHolder: rows
    rowPrefab: RewardsTooltipRowUiView {
        id: row

        tierImage: emblem
        topPlayersText: caption
        standingText: standing
        rewards: list
        separator: line

        width: 440 // the width of the bubble without its margins
        height: 80

        Icon { id: emblem; y: 2; size: 76 }
        Label { id: standing; width: 76; height: 76; size: Theme.fontLarge; alignment: Qt.AlignCenter }
        Label {
            id: caption; x: 86; width: list.x - x - Theme.gapSmall; height: 76; color: Theme.gold
            alignment: Qt.AlignVCenter
        }
        RewardList { id: list; x: row.width - width; y: 6; size: 64 }
        Divider { id: line; y: row.height - 2 }
    }

    Panel {
        id: bubble
        width: 500
        height: rows.y + rows.height + Theme.gapLarge

        Label {
            id: title; x: 30; y: Theme.gap; width: bubble.width - 2 * x; alignment: Qt.AlignHCenter
            key: "season_rewards.title"
        }
        Item { id: rows; x: title.x; y: 64 }
    }
    TooltipArrow { id: arrow }
}
