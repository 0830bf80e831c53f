#pragma once

#include "Tovrask.Bravadon.Data/RankedMode/RankedLeaderboardEntry.h"

#include <variant>

namespace Tovrask::Bravadon::Logic
{

struct RankedLeaderboardData
{
    Data::RankedLeaderboardEntry UserEntry; // Without a position it is not among the entries.
    std::vector<Data::RankedLeaderboardEntry> Entries;
    std::vector<Data::RankedLeaderboardRewardEntry> RewardEntries;
};

// One board as its list shows it: each band of rewards above its first player. When the player has moved since the last
// visit, the old order comes first.
class RankedLeaderboardsTabModel
{
public:
    using Cell = std::variant<Data::RankedLeaderboardEntry, Data::RankedLeaderboardRewardEntry>;

    explicit RankedLeaderboardsTabModel(RankedLeaderboardData leaderboard);

    const Data::RankedLeaderboardEntry& GetUserData() const { return data.UserEntry; }
    bool ShouldTransitionPositions() const { return isTransition; }
    void FinishPositionTransition() { isTransition = false; }

    std::vector<Cell> GetCells() const; // `PreviousPosition` of each player is the one to show.

private:
    int GetShownPosition(const Data::RankedLeaderboardEntry& entry) const;

    RankedLeaderboardData data;
    bool isTransition;
};

}
