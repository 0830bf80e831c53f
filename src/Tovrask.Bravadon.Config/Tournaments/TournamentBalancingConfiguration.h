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
    // From a league progress of x on, the difficulty is y. The difficulty is the fraction by which opponents are
    // stronger than expected.
    std::vector<BackendConfigs::Vector2> difficultyProgression;
    STRUCT_TYPE

    // If the progress is below the first x, the first difficulty is returned.
    float GetDifficulty(float leagueProgress) const;
};

struct LeaguePersonalizationBalancing
{
    std::string leagueId;
    // Added to the difficulty: x for players who never win, y for players whose win rate is twice the target.
    BackendConfigs::Vector2 difficultyPersonalizationRange;
    float powerLevelDiffPercentageTolerance = 0;
    int numberOfTournamentsBeforePersonalization = 0;
    float percentageOfOpponentsToBalance = 0; // The other opponents stay as they are.
    STRUCT_TYPE
};

// Defines how strong the opponents are. Leagues without their own entry use the last one.
struct TournamentBalancingConfiguration : Record
{
    float tournamentTargetWinRate = 0;             // Percent.
    float battleTargetWinRate = 0;                 // Percent.
    std::vector<float> powerLevelPolynomialParams; // The constant term first.
    std::vector<LeagueDifficultyBalancing> difficultyProgression;
    std::vector<LeaguePersonalizationBalancing> personalizationBalancing;
    const RarityPowerLevelConfig* powerLevelConfig = nullptr;
    BackendConfigs::Vector2 heroLevelDifficultyOffset; // added to the hero's level: x at difficulty 0, y at 1
    RECORD_TYPE

    float GetExpectedPowerLevel(int prestigePoints) const;
    const LeagueDifficultyBalancing& GetLeagueDifficultyProgression(const LeagueCatalogEntry& league) const;
    const LeaguePersonalizationBalancing& GetLeaguePersonalization(const LeagueCatalogEntry& league) const;

    // Returns a copy with the values of the server. Values that the server never sends are taken from this object.
    Ref<TournamentBalancingConfiguration> Override(
        const BackendConfigs::TournamentBalancingBackendConfig& backendConfig) const;
    Ref<BackendConfigs::TournamentBalancingBackendConfig> ToBackendSchema() const;
};

}
