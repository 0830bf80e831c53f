#include "Tovrask.Bravadon.Logic/RankedMode/RankedLeaderboardsTabModel.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Logic
{

namespace
{

// Makes a leaderboard whose players are named after their positions. The user has moved from position `before` to
// `now`.
RankedLeaderboardData Board(int players, int before, int now)
{
    RankedLeaderboardData board;
    for (int place = 1; place <= players; place++)
        board.Entries.push_back({.PlayerName = std::to_string(place), .HasRankedPosition = true, .Position = place});
    board.UserEntry = At(board.Entries, now - 1);
    board.UserEntry.PreviousPosition = before;
    return board;
}

std::string Describe(const RankedLeaderboardsTabModel& tab)
{
    std::string text;
    for (const auto& cell : tab.GetCells())
    {
        const auto* player = std::get_if<Data::RankedLeaderboardEntry>(&cell);
        text += player ? player->PlayerName : "-";
    }
    return text;
}

TEST(RankedLeaderboardsTab, ShowsTheOldOrderUntilThePlayerHasMoved)
{
    const std::tuple<const char*, int, int, const char*> cases[] = {
        {"rose", 5, 2, "134526"},
        {"fell", 1, 4, "412356"},
        {"was not listed", -1, 2, "123456"},
        {"was behind the list's end", 9, 2, "123456"},
    };
    for (const auto& [name, before, now, order] : cases)
    {
        RankedLeaderboardsTabModel tab(Board(6, before, now));
        EXPECT_EQ(Describe(tab), order) << name;
        tab.FinishPositionTransition();
        EXPECT_EQ(Describe(tab), "123456") << name;
    }
}

TEST(RankedLeaderboardsTab, EachBandOfRewardsThatHasAPlayerStandsAboveItsFirst)
{
    for (const auto& [players, cells] : {std::pair{5, "-1-23-45"}, {6, "-1-23-45-6"}})
    {
        RankedLeaderboardData board = Board(players, -1, 1);
        for (const int start : {1, 2, 4, 6})
            board.RewardEntries.push_back({.StartPosition = start});
        EXPECT_EQ(Describe(RankedLeaderboardsTabModel(board)), cells);
    }
}

}

}
