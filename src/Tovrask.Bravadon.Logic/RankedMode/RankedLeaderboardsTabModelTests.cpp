#include "Tovrask.Bravadon.Logic/RankedMode/RankedLeaderboardsTabModel.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Logic
{

namespace
{

constexpr int NotListed = -1;

// Returns a leaderboard whose players are named after their positions. The user has moved from position `before` to
// `now`.
RankedLeaderboardData MakeLeaderboard(int players, int before, int now)
{
    RankedLeaderboardData board;
    for (int place = 1; place <= players; place++)
        board.Entries.push_back({.PlayerName = std::to_string(place), .HasRankedPosition = true, .Position = place});
    board.UserEntry = At(board.Entries, now - 1);
    board.UserEntry.PreviousPosition = before;
    return board;
}

// Returns the names of the players from top to bottom. A * stands for a reward.
std::string Describe(const RankedLeaderboardsTabModel& tab)
{
    std::string text;
    for (const auto& cell : tab.GetCells())
    {
        const auto* player = std::get_if<Data::RankedLeaderboardEntry>(&cell);
        text += player ? player->PlayerName : "*";
    }
    return text;
}

TEST(RankedLeaderboardsTab, ShowsTheOldOrderFirst)
{
    const std::tuple<const char*, int, int, const char*> cases[] = {
        {"2 was at position 5", 5, 2, "134526"},
        {"4 was at position 1", 1, 4, "412356"},
        {"2 was not listed", NotListed, 2, "123456"},
        {"2 was behind the end of the list", 9, 2, "123456"},
    };
    for (const auto& [name, before, now, oldOrder] : cases)
    {
        RankedLeaderboardsTabModel tab(MakeLeaderboard(/*players=*/6, before, now));
        EXPECT_EQ(Describe(tab), oldOrder) << name;
        tab.FinishPositionTransition();
        EXPECT_EQ(Describe(tab), "123456") << name;
    }
}

TEST(RankedLeaderboardsTab, RewardsStandAboveTheirFirstPlayer)
{
    const std::pair<int, const char*> cases[] = {
        {5, "*1*23*45"}, // No player has reached the last reward.
        {6, "*1*23*45*6"},
    };
    for (const auto& [players, cells] : cases)
    {
        RankedLeaderboardData board = MakeLeaderboard(players, /*before=*/NotListed, /*now=*/1);
        for (const int start : {1, 2, 4, 6})
            board.RewardEntries.push_back({.StartPosition = start});
        EXPECT_EQ(Describe(RankedLeaderboardsTabModel(board)), cells);
    }
}

}

}
