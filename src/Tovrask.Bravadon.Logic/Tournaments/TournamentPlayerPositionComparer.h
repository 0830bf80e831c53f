#pragma once

#include "Tovrask.Bravadon.Data/Tournaments/TournamentPlayerData.h"

#include <algorithm>
#include <vector>

namespace Tovrask::Bravadon::Logic
{

// Sorts players from the first to the last place. Eliminated players come last. Players who were eliminated later have
// a better place.
struct TournamentPlayerPositionComparer
{
    bool SortByPreviousHealth = false;  // uses the health before the last battle
    bool SortCurrentPlayerOnTop = true; // The current player comes before opponents with equal health.
    bool SortOpponentsByRound = false;  // uses the opponents' rounds instead of their health

    int Compare(const Data::TournamentPlayerPositionData& player1,
        const Data::TournamentPlayerPositionData& player2) const; // negative if player1 has the better place

    // Equal opponents keep their order. The opponents are sorted first, then the player is inserted. A single sort
    // might fail, because the player is compared by another rule.
    template<class Row>
    void Sort(std::vector<Row>& players) const
    {
        const auto isBefore = [this](const Row& a, const Row& b) { return Compare(a, b) < 0; };
        const auto firstOpponent = std::stable_partition(
            players.begin(), players.end(), [](const Row& player) { return player.Player.IsCurrentPlayer; });
        std::stable_sort(firstOpponent, players.end(), isBefore);
        if (firstOpponent == players.begin())
            return; // The list contains only opponents.

        const auto firstWorseOpponent = std::find_if(
            firstOpponent, players.end(), [&](const Row& opponent) { return isBefore(players.front(), opponent); });
        std::rotate(players.begin(), firstOpponent, firstWorseOpponent); // moves the player behind better opponents
    }
};

}
