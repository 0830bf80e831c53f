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

// Returns the cells from top to bottom, for example "reward, 1, 2" for a reward above two players.
std::string Describe(const RankedLeaderboardsTabModel& tab)
{
    std::string text;
    for (const auto& cell : tab.GetCells())
    {
        const auto* player = std::get_if<Data::RankedLeaderboardEntry>(&cell);
        text += (text.empty() ? "" : ", ") + (player ? player->PlayerName : "reward");
    }
    return text;
}

TEST(RankedLeaderboardsTab, ShowsTheOldOrderFirst)
{
    // Each of the six players is named after the new position. Only one player has overtaken others or fallen behind.
    const std::tuple<const char*, int, int, const char*> cases[] = {
        {"player 2 was at position 5", 5, 2, "1, 3, 4, 5, 2, 6"},
        {"player 4 was at position 1", 1, 4, "4, 1, 2, 3, 5, 6"},
        {"player 2 was not listed", NotListed, 2, "1, 2, 3, 4, 5, 6"},
        {"player 2 was behind the end of the list", 9, 2, "1, 2, 3, 4, 5, 6"},
    };
    for (const auto& [name, before, now, oldOrder] : cases)
    {
        RankedLeaderboardsTabModel tab(MakeLeaderboard(/*players=*/6, before, now));
        EXPECT_EQ(Describe(tab), oldOrder) << name;
        tab.FinishPositionTransition();
        EXPECT_EQ(Describe(tab), "1, 2, 3, 4, 5, 6") << name;
    }
}

TEST(RankedLeaderboardsTab, RewardsStandAboveTheirFirstPlayer)
{
    // The rewards are for the players from positions 1, 2, 4 and 6.
    const std::pair<int, const char*> cases[] = {
        {5, "reward, 1, reward, 2, 3, reward, 4, 5"}, // No player has reached the last reward.
        {6, "reward, 1, reward, 2, 3, reward, 4, 5, reward, 6"},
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
