import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"
import "../Guilds"
import "../Rewards"

GuildSeasonLeaderboardsStateUiView {
    id: view

    recyclingScroller: board.list
    countdownTimer: endsIn
    titleText: board.title
    progressIndicator: board.spinner
    guildBetaText: board.beta
    emptyLeaderboardPanel: board.emptyNotice
    footerGuildInfoPanel: own
    downPointingArrow: down
    upPointingArrow: up
    showGuildCellTimeline: show
    hideGuildCellTimeline: hide
    guildCellPrefab: RowTemplate { cellSize: 116; GuildRow {} }
    rewardCellPrefab: RowTemplate {
        cellSize: 96

        GuildRewardTierCellUiView {
            rewardTierImage: ornament
            rewardText: places
            rewardList: prizes
            width: Theme.pageWidth
            height: 96

            Well { y: 16; width: parent.width; height: 74 }
            ImageComponent { id: ornament; x: 14; y: 30; width: 160; height: 48 }
            Label {
                id: places; x: 190; y: 16; width: prizes.x - x - Theme.gapSmall; height: 72; color: Theme.gold
                alignment: Qt.AlignVCenter
            }
            RewardList { id: prizes; x: parent.width - width - Theme.gapLarge; y: 4; size: 82 }
        }
    }
    anchors.fill: parent

    Board {
        id: board
        hasTabs: view.hasTabs
        footer: SceneObject {
            y: Theme.gapSmall
            active: board.footerHeight > 0

            GuildRow { id: own }
            Icon {
                id: down; x: (own.width - size) / 2; y: -26; size: 48; rotation: -90
                source: "sprites/symbols/Arrow.svg"
            }
            Icon { id: up; x: down.x; y: down.y; size: down.size; rotation: 90; source: "sprites/symbols/Arrow.svg" }
        }

        Countdown { id: endsIn; x: (parent.width - width) / 2; width: 340; size: Theme.fontSmall }
    }
    Director {
        id: show
        asset: Timeline {
            PropertyTrack {
                target: board; property: "footerHeight"; keys: [0, 0, 0.18, own.height + 2 * Theme.gapSmall]
            }
        }
    }
    Director {
        id: hide
        asset: Timeline {
            PropertyTrack {
                target: board; property: "footerHeight"; keys: [0, own.height + 2 * Theme.gapSmall, 0.18, 0]
            }
        }
    }
}
