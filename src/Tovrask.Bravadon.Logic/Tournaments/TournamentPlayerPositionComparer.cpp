#include "Tovrask.Bravadon.Logic/Tournaments/TournamentPlayerPositionComparer.h"

#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"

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
    // Among players who were knocked out in the same battle, the current player always comes first. The reward screen
    // counts the place in the same way.
    const bool isOnTop = SortCurrentPlayerOnTop || health(player1) <= 0;
    return player1.Player.IsCurrentPlayer == isOnTop ? -1 : 1;
}

}
