#include "Tovrask.Bravadon.Data/PlayerUserData.h"

#include "Tovrask.Bravadon.Data/Battles/BattleData.h"
#include "Tovrask.Bravadon.Data/Leagues/LeagueData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Data
{

TEST(PlayerUserData, CurrentTournamentIsTheLastOne)
{
    PlayerUserData player;
    EXPECT_EQ(player.CurrentTournament(), nullptr);
    player.Tournaments = {New<TournamentData>(), New<TournamentData>()};
    EXPECT_EQ(player.CurrentTournament(), player.Tournaments[1]);
}

TEST(PlayerUserData, CurrentTournamentHasPriorityOverTheSelectedType)
{
    PlayerUserData player;
    player.SelectedTournamentTypeId = "classic";
    EXPECT_EQ(player.TournamentTypeId(), "classic");

    const auto parameters = New<TournamentParametersData>("gauntlet", "");
    player.Tournaments = {New<TournamentData>("id", parameters)};
    EXPECT_EQ(player.TournamentTypeId(), "gauntlet");
    player.CurrentTournament()->Parameters = nullptr;
    EXPECT_EQ(player.TournamentTypeId(), "classic") << "Without parameters, the tournament has no type.";
}

TEST(PlayerUserData, NoBattleIsNoVictory)
{
    PlayerUserData player;
    player.Tournaments = {New<TournamentData>()};
    EXPECT_FALSE(player.WonLastBattle());

    const auto battle = New<BattleStatisticsData>();
    battle->Result = BattleResult::Won;
    player.CurrentTournament()->Battles.Add(battle);
    EXPECT_TRUE(player.WonLastBattle());
}

// Players' save files contain these hashes, so they must never change.
TEST(LeagueIntermediateRewardData, HashStaysTheSameInEveryVersion)
{
    const auto hash = [](int amount)
    {
        const LeagueIntermediateRewardData reward{
            .LeagueMapData = {.LeagueId = "ForestLeague"}, .RewardId = "adventures", .CurrencyAmount = amount};
        return reward.ComputedHash;
    };
    EXPECT_EQ(hash(1), "9dcf18fd088b25e5c3bf9a2b8d1c558c0239054b");
    EXPECT_NE(hash(1), hash(10)) << "Rewards of different amounts are different rewards.";
}

}
