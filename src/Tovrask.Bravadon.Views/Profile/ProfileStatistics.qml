import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

PlayerProfileStatisticsModeUiView {
    pager: modes
    tournamentsPlayed: tournaments.value
    winRate: rate.value
    winAmount: wins.value
    totalBattles: battles.value

    width: parent.width
    height: section.height

    Section {
        id: section

        ProfilePager { id: modes }
        Grid {
            width: parent.width
            columns: 2
            spacing: Theme.gapSmall

            ProfileFigure { id: tournaments; key: "player_profile.tournaments"; icon: "sprites/symbols/Podium.svg" }
            ProfileFigure { id: battles; key: "player_profile.battles"; icon: "sprites/symbols/Battle.svg" }
            ProfileFigure { id: wins; key: "player_profile.victories"; icon: "sprites/battle/Crown.svg" }
            ProfileFigure { id: rate; key: "player_profile.win_rate"; icon: "sprites/symbols/Statistics.svg" }
        }
    }
}
