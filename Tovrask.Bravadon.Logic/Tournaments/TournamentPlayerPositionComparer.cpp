#include "Tovrask.Bravadon.Logic/Tournaments/TournamentPlayerPositionComparer.h"

#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentPlayerData.h"

#include <algorithm>

namespace Tovrask::Bravadon::Logic
{
using Data::TournamentPlayerPositionData;

namespace
{
template<class T>
int Descending(T a, T b)
{
    return static_cast<int>(b > a) - static_cast<int>(b < a);
}
}

int TournamentPlayerPositionComparer::Compare(
    const TournamentPlayerPositionData& player1, const TournamentPlayerPositionData& player2) const
{
    if (player1.IsEliminated && player2.IsEliminated)
        return Descending(player1.NumberOfLastPlayedBattle, player2.NumberOfLastPlayedBattle);
    if (player1.IsEliminated || player2.IsEliminated)
        return player1.IsEliminated ? 1 : -1;

    const bool isOneCurrentPlayer = player1.Player.IsCurrentPlayer || player2.Player.IsCurrentPlayer;
    if (SortOpponentsByRound && !isOneCurrentPlayer)
        return Descending(player1.NumberOfCurrentRound, player2.NumberOfCurrentRound);

    const auto health = [this](const TournamentPlayerPositionData& player)
    {
        const Data::HeroData& hero = *player.Player.Army->Hero;
        return SortByPreviousHealth ? hero.PreviousHealthRatio() : hero.HealthRatio;
    };
    const int byHealth = Descending(health(player1), health(player2));
    if (byHealth != 0 || !isOneCurrentPlayer)
        return byHealth;
    return player1.Player.IsCurrentPlayer == SortCurrentPlayerOnTop ? -1 : 1;
}

// The player is put among the sorted opponents: between the two kinds of comparison there may be no common order.
void TournamentPlayerPositionComparer::Sort(std::vector<TournamentPlayerPositionData>& players) const
{
    const auto stands = [this](const auto& a, const auto& b) { return Compare(a, b) < 0; };
    const auto opponents = std::stable_partition(
        players.begin(), players.end(), [](const auto& player) { return player.Player.IsCurrentPlayer; });
    std::stable_sort(opponents, players.end(), stands);
    if (opponents == players.begin())
        return;

    const auto place =
        std::find_if(opponents, players.end(), [&](const auto& opponent) { return stands(players.front(), opponent); });
    std::rotate(players.begin(), opponents, place);
}
}
