import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"
import "../Rewards"

RanksProgressionUiView {
    id: ladder

    scroller: list
    overlay: locked
    pointsNeededText: requirement
    baseCellSize: 92 + Theme.gapLarge // the space above the ranks of a tier, and the space below them
    additionalSizePerCell: 132 // the height of a RankDisplayCell
    baseTextCellSize: 320 // includes the space that the closed leaderboard covers
    tierDisplayCell: Component {
        TierDisplayCellUiView {
            id: tier

            rankDisplayCell: Component { RankDisplayCell {} }
            content: ranks
            separatorImage: ornament
            rankRewardsHolder: prize
            rewards: chests
            width: Theme.pageWidth

            Panel { anchors.fill: parent; colors: Theme.toneOf(tier.backgroundColor) }
            ImageComponent { id: ornament; x: (tier.width - width) / 2; y: -24; width: 180; height: 54 }
            SceneObject {
                id: prize

                Label { x: Theme.gapLarge; y: 40; width: 300; size: Theme.fontSmall; key: "season_rewards.title" }
                RewardList { id: chests; x: tier.width - width - Theme.gapLarge; y: 22; size: 68 }
            }
            Column { id: ranks; x: Theme.gap; y: prize.active ? 92 : 58 }
        }
    }
    textCell: Component {
        TextCellUiView {
            playRanksText: play
            seasonNotAvailableText: pause
            width: Theme.pageWidth

            Paragraph { id: play; alignment: Qt.AlignHCenter; key: "ranks.play_to_get_rank" }
            Paragraph { id: pause; alignment: Qt.AlignHCenter; key: "ranks.no_season" }
        }
    }

    ScrollList {
        id: list; anchors.fill: parent; orientation: Qt.Vertical; padding: Theme.gapLarge; spacing: Theme.gapLarge
    }
    SceneObject {
        id: locked
        x: (ladder.width - width) / 2
        y: ladder.height * 0.3
        width: 560
        height: 200

        Panel { anchors.fill: parent }
        Icon { x: (locked.width - size) / 2; y: 20; size: 96; source: "sprites/symbols/Lock.svg" }
        Label {
            id: requirement; x: 30; y: 116; width: locked.width - 2 * x; size: Theme.fontLarge
            alignment: Qt.AlignHCenter
        }
    }
}
