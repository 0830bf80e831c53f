import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

PlayerProfileRanksStateUiView {
    closeButton: page.closeButton
    seasonRewardsTooltipButton: prizes
    seasonRewardsTooltipSource: tooltip
    ladder: ranks
    leaderboard: boards
    countdown: endsIn
    badge: rank
    seasonInfoHolder: season
    playRankedHolder: hint
    currentSeasonText: seasonName
    anchors.fill: parent

    Page {
        id: page
        hasTitle: false
        closeButton.y: -Theme.gapTiny

        Label {
            y: -page.body.y; width: parent.width; height: 80; size: Theme.fontTitle; alignment: Qt.AlignCenter
            key: "player_profile.ranks_tab_title"
        }
        RanksProgression {
            id: ranks; y: header.y + header.height - 20; width: parent.width
            height: parent.height - y + page.safeArea.below
        }
        Panel {
            id: header
            y: Theme.tabsBottom + 4 - page.body.y
            width: parent.width
            height: hint.active && season.active ? 200 : 164

            Icon { active: !rank.active; x: 36; y: 26; size: 104; source: "sprites/ranks/Trophy.svg" }
            RankBadge { id: rank; active: false; x: 14; y: 4; size: 148 }
            Label {
                active: !season.active; x: season.x; y: 44; width: 330; height: 76; alignment: Qt.AlignVCenter
                size: Theme.fontLarge; color: Theme.gold; key: "ranks.season_break"
            }
            SceneObject {
                id: season
                x: 176

                Label {
                    id: seasonName; y: 24; width: prizes.x - season.x - 14; size: Theme.fontLarge; color: Theme.gold
                }
                Countdown { id: endsIn; y: 78; width: 330; size: Theme.fontSmall }
            }
            Label {
                id: hint; opacity: season.active ? 1 : 0; x: Theme.gapLarge; y: 142; width: parent.width - 2 * x
                size: Theme.fontSmall; color: Theme.soft; alignment: Qt.AlignHCenter; key: "ranks.play_ranked"
            }
            Pressable {
                id: prizes
                x: header.width - width - 26
                y: 20
                width: 116
                height: 116

                Icon { size: 112; source: "sprites/chests/Gold.svg" }
                Icon { x: 78; y: 72; size: 42; source: "sprites/symbols/Info.svg" }
            }
        }
        // In front of the ladder. While the leaderboard is closed, only its upper end is visible.
        RankedLeaderboard {
            id: boards
            x: -Theme.margin
            y: header.y + header.height + Theme.gapTiny
            width: Theme.columnWidth
            height: parent.height - y + below
            below: page.safeArea.below
        }
    }
    // The place of the tooltip for `prizes`. It is outside the page, because the page may still be moving when the
    // tooltip opens automatically.
    SafeColumn {
        TooltipSettingsComponent {
            id: tooltip
            x: Theme.margin + prizes.x + prizes.width / 2
            y: page.body.y + header.y + prizes.y + 108
        }
    }
}
