#include "Tovrask.Bravadon.Data/PlayerUserData.h"

#include "Tovrask.Bravadon.Data/Battles/BattleData.h"
#include "Tovrask.Bravadon.Data/Leagues/LeagueData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Data
{

TEST(PlayerUserData, PlaysTheLastTournament)
{
    PlayerUserData player;
    player.SelectedTournamentTypeId = "classic";
    EXPECT_EQ(player.CurrentTournament(), nullptr);
    EXPECT_EQ(player.TournamentTypeId(), "classic");

    player.Tournaments = {
        New<TournamentData>(), New<TournamentData>("2", New<TournamentParametersData>("gauntlet", ""))};
    EXPECT_EQ(player.CurrentTournament()->Id, "2");
    EXPECT_EQ(player.TournamentTypeId(), "gauntlet");
    player.CurrentTournament()->Parameters = nullptr;
    EXPECT_EQ(player.TournamentTypeId(), "classic");

    EXPECT_FALSE(player.WonLastBattle());
    player.CurrentTournament()->Battles.Add(New<BattleStatisticsData>());
    player.CurrentTournament()->Battles[0]->Result = BattleResult::Won;
    EXPECT_TRUE(player.WonLastBattle());
}

// Players' save files contain these hashes, so they must never change.
TEST(LeagueIntermediateRewardData, IsKnownByLeagueIdAndAmount)
{
    const auto hash = [](int amount)
    {
        const LeagueIntermediateRewardData reward{
            .LeagueMapData = {.LeagueId = "ForestLeague"}, .RewardId = "adventures", .CurrencyAmount = amount};
        return reward.ComputedHash;
    };
    EXPECT_EQ(hash(1), "9dcf18fd088b25e5c3bf9a2b8d1c558c0239054b");
    EXPECT_NE(hash(1), hash(10));
}

}
