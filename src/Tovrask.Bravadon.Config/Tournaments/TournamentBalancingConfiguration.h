#pragma once

#include "Base/Record.h"
#include "Tovrask.Bravadon.BackendConfigs/Vector2.h"

namespace Tovrask::Bravadon::BackendConfigs
{
struct TournamentBalancingBackendConfig;
}

namespace Tovrask::Bravadon::Config
{

struct LeagueCatalogEntry;
struct RarityPowerLevelConfig;

struct LeagueDifficultyBalancing
{
    std::string leagueId;
    // From x on the difficulty is y: opponents are stronger than expected by this fraction.
    std::vector<BackendConfigs::Vector2> difficultyProgression;
    STRUCT_TYPE

    // Before the first step its value holds.
    float GetDifficulty(float leagueProgress) const;
};

struct LeaguePersonalizationBalancing
{
    std::string leagueId;
    // Added for players who never win, and for those who win twice as often as they should.
    BackendConfigs::Vector2 difficultyPersonalizationRange;
    float powerLevelDiffPercentageTolerance = 0;
    int numberOfTournamentsBeforePersonalization = 0;
    float percentageOfOpponentsToBalance = 0; // The others stay as they are.
    STRUCT_TYPE
};

// How strong the opponents are. Leagues without an entry of their own have the last one's.
struct TournamentBalancingConfiguration : Record
{
    float tournamentTargetWinRate = 0;             // Percent.
    float battleTargetWinRate = 0;                 // Percent.
    std::vector<float> powerLevelPolynomialParams; // The constant term first.
    std::vector<LeagueDifficultyBalancing> difficultyProgression;
    std::vector<LeaguePersonalizationBalancing> personalizationBalancing;
    const RarityPowerLevelConfig* powerLevelConfig = nullptr;
    BackendConfigs::Vector2 heroLevelDifficultyOffset; // From x to y levels.
    RECORD_TYPE

    float GetExpectedPowerLevel(int prestigePoints) const;
    const LeagueDifficultyBalancing& GetLeagueDifficultyProgression(const LeagueCatalogEntry& league) const;
    const LeaguePersonalizationBalancing& GetLeaguePersonalization(const LeagueCatalogEntry& league) const;

    // What the backend says, and the rest of this one.
    Ref<TournamentBalancingConfiguration> Override(
        const BackendConfigs::TournamentBalancingBackendConfig& backendConfig) const;
    Ref<BackendConfigs::TournamentBalancingBackendConfig> ToBackendSchema() const;
};

}
