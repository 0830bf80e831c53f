#include "Tovrask.Bravadon.BackendConfigs/Tournaments/TournamentBalancingBackendConfig.h"
#include "Tovrask.Bravadon.Config/Leagues/LeaguesCatalog.h"
#include "Tovrask.Bravadon.Config/PowerLevel/PowerLevelConfigs.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentBalancingConfiguration.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Config
{

TEST(TournamentBalancing, ExpectsMorePowerWithMorePrestige)
{
    TournamentBalancingConfiguration balancing;
    balancing.powerLevelPolynomialParams = {10, 2, 0.5f};
    EXPECT_EQ(balancing.GetExpectedPowerLevel(0), 10);
    EXPECT_EQ(balancing.GetExpectedPowerLevel(10), 80);
}

TEST(TournamentBalancing, HoldsTheLastStepAndTheLastLeague)
{
    LeagueCatalogEntry low;
    low.id = "Low";
    LeagueCatalogEntry unlisted;
    unlisted.id = "Unlisted";
    TournamentBalancingConfiguration balancing;
    balancing.difficultyProgression = {{"Low", {{0, 1}, {0.5f, 2}}}, {"High", {{0.2f, 9}}}};

    const LeagueDifficultyBalancing& lowest = balancing.GetLeagueDifficultyProgression(low);
    for (const auto& [progress, difficulty] : {std::pair(-1.f, 1.f), {0.49f, 1.f}, {0.5f, 2.f}, {1.f, 2.f}})
        EXPECT_EQ(lowest.GetDifficulty(progress), difficulty) << progress;
    EXPECT_EQ(balancing.GetLeagueDifficultyProgression(unlisted).GetDifficulty(0), 9);
    EXPECT_THROW(balancing.GetLeaguePersonalization(low), InvalidOperationException);
}

TEST(TournamentBalancing, KeepsWhatTheBackendCannotSay)
{
    const RarityPowerLevelConfig rarities;
    TournamentBalancingConfiguration balancing;
    balancing.battleTargetWinRate = 0.6f;
    balancing.powerLevelPolynomialParams = {1, 2};
    balancing.difficultyProgression = {{"Low", {{0, 1}}}};
    balancing.personalizationBalancing = {{"Low", {0.5f, 1.5f}, 10, 3, 0.7f}};
    balancing.powerLevelConfig = &rarities;
    balancing.heroLevelDifficultyOffset = {-1, 2};
    EXPECT_TRUE(AreEqual(balancing.Override(*balancing.ToBackendSchema()).Get(), &balancing));
}

}
