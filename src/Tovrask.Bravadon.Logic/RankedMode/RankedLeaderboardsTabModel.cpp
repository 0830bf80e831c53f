#include "Tovrask.Bravadon.Logic/RankedMode/RankedLeaderboardsTabModel.h"

#include <algorithm>

namespace Tovrask::Bravadon::Logic
{

using Data::RankedLeaderboardEntry;

RankedLeaderboardsTabModel::RankedLeaderboardsTabModel(RankedLeaderboardData leaderboard) : data(std::move(leaderboard))
{
    const RankedLeaderboardEntry& user = data.UserEntry;
    const bool hasMoved = user.HasRankedPosition && user.PreviousPosition != user.Position;
    // A player who was not in the list, or in the last place, sees the new order at once.
    const bool hadPlaceToShow = user.PreviousPosition > 0 && user.PreviousPosition < std::ssize(data.Entries);
    showsOldOrder = hasMoved && hadPlaceToShow;
}

std::vector<RankedLeaderboardsTabModel::Cell> RankedLeaderboardsTabModel::GetCells() const
{
    // In the returned cells, PreviousPosition is the position that the screen shows.
    std::vector<RankedLeaderboardEntry> rows = data.Entries;
    for (RankedLeaderboardEntry& row : rows)
        row.PreviousPosition = GetShownPosition(row);
    std::ranges::stable_sort(rows, {}, &RankedLeaderboardEntry::PreviousPosition);

    std::vector<Cell> cells;
    for (const RankedLeaderboardEntry& row : rows)
    {
        const auto band = std::ranges::find(
            data.RewardEntries, row.PreviousPosition, &Data::RankedLeaderboardRewardEntry::StartPosition);
        if (band != data.RewardEntries.end())
            cells.emplace_back(*band);
        cells.emplace_back(row);
    }
    return cells;
}

int RankedLeaderboardsTabModel::GetShownPosition(const RankedLeaderboardEntry& entry) const
{
    const int before = data.UserEntry.PreviousPosition;
    const int now = data.UserEntry.Position;
    if (!showsOldOrder)
        return entry.Position;
    if (entry.Position == now)
        return before;
    // The players between both positions have moved by one place in the other direction.
    if (before <= entry.Position && entry.Position < now)
        return entry.Position + 1;
    if (now < entry.Position && entry.Position <= before)
        return entry.Position - 1;
    return entry.Position;
}

}
