#include "Tovrask.Bravadon.BackendConfigs/Tournaments/TournamentBalancingBackendConfig.h"
#include "Tovrask.Bravadon.Config/Leagues/LeaguesCatalog.h"
#include "Tovrask.Bravadon.Config/PowerLevel/PowerLevelConfigs.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentBalancingConfiguration.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Config
{

TEST(TournamentBalancing, PowerLevelIsAPolynomialOfThePrestige)
{
    TournamentBalancingConfiguration balancing;
    balancing.powerLevelPolynomialParams = {1, 2, 3}; // 1 + 2 * x + 3 * x * x
    EXPECT_EQ(balancing.GetExpectedPowerLevel(/*prestigePoints=*/0), 1);
    EXPECT_EQ(balancing.GetExpectedPowerLevel(/*prestigePoints=*/10), 321);
}

TEST(TournamentBalancing, DifficultyGrowsWithTheLeagueProgress)
{
    const LeagueDifficultyBalancing league{.difficultyProgression = {{0, 1}, {0.5f, 2}}};
    const std::tuple<const char*, float, float> cases[] = {
        {"before the first step", -1, 1},
        {"just before the second step", 0.49f, 1},
        {"at the second step", 0.5f, 2},
        {"after the last step", 1, 2},
    };
    for (const auto& [name, progress, difficulty] : cases)
        EXPECT_EQ(league.GetDifficulty(progress), difficulty) << name;
}

TEST(TournamentBalancing, UnlistedLeagueUsesTheLastBalancing)
{
    LeagueCatalogEntry low, unlisted;
    low.id = "Low";
    unlisted.id = "Unlisted";
    TournamentBalancingConfiguration balancing;
    balancing.difficultyProgression = {{.leagueId = "Low"}, {.leagueId = "High"}};
    EXPECT_EQ(balancing.GetLeagueDifficultyProgression(low).leagueId, "Low");
    EXPECT_EQ(balancing.GetLeagueDifficultyProgression(unlisted).leagueId, "High");
}

TEST(TournamentBalancing, EmptyListOfBalancingsIsAnError)
{
    const TournamentBalancingConfiguration empty;
    EXPECT_THROW(empty.GetLeaguePersonalization(LeagueCatalogEntry()), InvalidOperationException);
}

// The backend never sends powerLevelConfig and heroLevelDifficultyOffset, so their authored values are kept.
TEST(TournamentBalancing, RoundTripThroughTheBackendKeepsAllMembers)
{
    const RarityPowerLevelConfig rarities;
    TournamentBalancingConfiguration authored;
    authored.powerLevelConfig = &rarities;
    authored.heroLevelDifficultyOffset = {-1, 2};

    TournamentBalancingConfiguration balancing = authored;
    balancing.tournamentTargetWinRate = 25;
    balancing.battleTargetWinRate = 60;
    balancing.powerLevelPolynomialParams = {1, 2};
    balancing.difficultyProgression = {{"Low", {{0, 1}}}};
    balancing.personalizationBalancing = {{
        .leagueId = "Low",
        .difficultyPersonalizationRange = {0.5f, 1.5f},
        .powerLevelDiffPercentageTolerance = 10,
        .numberOfTournamentsBeforePersonalization = 3,
        .percentageOfOpponentsToBalance = 0.7f,
    }};
    EXPECT_TRUE(AreEqual(authored.Override(*balancing.ToBackendSchema()).Get(), &balancing));
}

}
