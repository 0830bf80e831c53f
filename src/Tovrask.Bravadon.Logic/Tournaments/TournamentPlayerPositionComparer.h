#pragma once

#include "Tovrask.Bravadon.Data/Tournaments/TournamentPlayerData.h"

#include <algorithm>
#include <vector>

namespace Tovrask::Bravadon::Logic
{

// The order of a tournament's players. Who is eliminated comes last, the latest first.
struct TournamentPlayerPositionComparer
{
    bool SortByPreviousHealth = false;  // As they stood before the last battle.
    bool SortCurrentPlayerOnTop = true; // Of those with equal health.
    bool SortOpponentsByRound = false;  // In place of their health.

    int Compare(const Data::TournamentPlayerPositionData& player1,
        const Data::TournamentPlayerPositionData& player2) const; // Negative when the first stands higher.

    // Equal opponents keep their order. The player is put among them when they are sorted: the two kinds of comparison
    // may have no common order.
    template<class Row>
    void Sort(std::vector<Row>& players) const
    {
        const auto stands = [this](const Row& a, const Row& b) { return Compare(a, b) < 0; };
        const auto opponents = std::stable_partition(
            players.begin(), players.end(), [](const Row& player) { return player.Player.IsCurrentPlayer; });
        std::stable_sort(opponents, players.end(), stands);
        if (opponents == players.begin())
            return;

        const auto place = std::find_if(
            opponents, players.end(), [&](const Row& opponent) { return stands(players.front(), opponent); });
        std::rotate(players.begin(), opponents, place);
    }
};

}
