#pragma once

#include <vector>

namespace Tovrask::Bravadon::Data
{
struct TournamentPlayerPositionData;
}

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

    // Equal opponents keep their order.
    void Sort(std::vector<Data::TournamentPlayerPositionData>& players) const;
};
}
