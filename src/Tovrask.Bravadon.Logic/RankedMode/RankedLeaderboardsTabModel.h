#pragma once

#include "Tovrask.Bravadon.Data/RankedMode/RankedLeaderboardEntry.h"

#include <variant>

namespace Tovrask::Bravadon::Logic
{

struct RankedLeaderboardData
{
    Data::RankedLeaderboardEntry UserEntry; // not part of Entries if it has no position
    std::vector<Data::RankedLeaderboardEntry> Entries;
    std::vector<Data::RankedLeaderboardRewardEntry> RewardEntries;
};

// The cells of one leaderboard. Each reward entry stands above the first player who gets the reward. If the current
// player has moved since the last visit, the old order is shown first.
class RankedLeaderboardsTabModel
{
public:
    using Cell = std::variant<Data::RankedLeaderboardEntry, Data::RankedLeaderboardRewardEntry>;

    explicit RankedLeaderboardsTabModel(RankedLeaderboardData leaderboard);

    const Data::RankedLeaderboardEntry& GetUserData() const { return data.UserEntry; }
    bool ShouldTransitionPositions() const { return showsOldOrder; }
    void FinishPositionTransition() { showsOldOrder = false; }

    std::vector<Cell> GetCells() const; // In the returned cells, PreviousPosition is the position to show.

private:
    int GetShownPosition(const Data::RankedLeaderboardEntry& entry) const;

    RankedLeaderboardData data;
    bool showsOldOrder;
};

}
