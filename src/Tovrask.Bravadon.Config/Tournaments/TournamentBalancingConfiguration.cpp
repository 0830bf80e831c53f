#include "Tovrask.Bravadon.Config/Tournaments/TournamentBalancingConfiguration.h"

#include "Tovrask.Bravadon.BackendConfigs/Tournaments/TournamentBalancingBackendConfig.h"
#include "Tovrask.Bravadon.Config/Catalogs/Lookup.h"
#include "Tovrask.Bravadon.Config/Leagues/LeaguesCatalog.h"
#include "Tovrask.Bravadon.Config/PowerLevel/PowerLevelConfigs.h"

#include <cmath>

namespace Tovrask::Bravadon::Config
{

using namespace BackendConfigs;

STRUCT(LeagueDifficultyBalancing, FIELD(leagueId), FIELD(difficultyProgression))

STRUCT(LeaguePersonalizationBalancing, FIELD(leagueId), FIELD(difficultyPersonalizationRange),
    FIELD(powerLevelDiffPercentageTolerance), FIELD(numberOfTournamentsBeforePersonalization),
    FIELD(percentageOfOpponentsToBalance))

RECORD(TournamentBalancingConfiguration, Record,
    FIELD(tournamentTargetWinRate),
    FIELD(battleTargetWinRate),
    SIGNED(powerLevelPolynomialParams),
    FIELD(difficultyProgression),
    FIELD(personalizationBalancing),
    FIELD(powerLevelConfig),
    FIELD(heroLevelDifficultyOffset))

namespace
{

// A league that is not listed gets the last balancing, so that several leagues can share it.
template<class T>
const T& GetBalancingOfLeague(const std::vector<T>& list, const LeagueCatalogEntry& league)
{
    if (list.empty())
        throw InvalidOperationException("The tournament balancing contains no leagues.");

    const T* found = Lookup::FirstOrNull(list, [&](const T& balancing) { return balancing.leagueId == league.id; });
    return found ? *found : list.back();
}

}

float LeagueDifficultyBalancing::GetDifficulty(float leagueProgress) const
{
    // From a progress of step.x on, the difficulty is step.y.
    float difficulty = At(difficultyProgression, 0).y;
    for (const Vector2& step : difficultyProgression)
        if (step.x <= leagueProgress)
            difficulty = step.y;
    return difficulty;
}

float TournamentBalancingConfiguration::GetExpectedPowerLevel(int prestigePoints) const
{
    float sum = At(powerLevelPolynomialParams, 0);
    for (size_t i = 1; i < powerLevelPolynomialParams.size(); ++i)
        sum += static_cast<float>(std::pow(prestigePoints, static_cast<double>(i))) * powerLevelPolynomialParams[i];
    return sum;
}

const LeagueDifficultyBalancing& TournamentBalancingConfiguration::GetLeagueDifficultyProgression(
    const LeagueCatalogEntry& league) const
{
    return GetBalancingOfLeague(difficultyProgression, league);
}

const LeaguePersonalizationBalancing& TournamentBalancingConfiguration::GetLeaguePersonalization(
    const LeagueCatalogEntry& league) const
{
    return GetBalancingOfLeague(personalizationBalancing, league);
}

Ref<TournamentBalancingConfiguration> TournamentBalancingConfiguration::Override(
    const TournamentBalancingBackendConfig& backendConfig) const
{
    const Ref<TournamentBalancingConfiguration> result = New<TournamentBalancingConfiguration>();
    result->powerLevelConfig = powerLevelConfig;
    result->heroLevelDifficultyOffset = heroLevelDifficultyOffset;
    result->tournamentTargetWinRate = backendConfig.TournamentTargetWinRate;
    result->battleTargetWinRate = backendConfig.BattleTargetWinRate;
    const List<float>& coefficients = backendConfig.PowerLevelPolynomialParams;
    result->powerLevelPolynomialParams = {coefficients.begin(), coefficients.end()};
    for (const auto& league : backendConfig.DifficultyProgressionList)
        result->difficultyProgression.push_back(
            {league->LeagueId, {league->DifficultyProgression.begin(), league->DifficultyProgression.end()}});
    for (const auto& league : backendConfig.PersonalizationBalancingList)
        result->personalizationBalancing.push_back(
            {league->LeagueId, league->DifficultyPersonalizationRange, league->PowerLevelDiffPercentageTolerance,
                league->NumberOfTournamentsBeforePersonalization, league->PercentageOfOpponentsToBalance});
    return result;
}

Ref<TournamentBalancingBackendConfig> TournamentBalancingConfiguration::ToBackendSchema() const
{
    const auto schema = New<TournamentBalancingBackendConfig>();
    schema->TournamentTargetWinRate = tournamentTargetWinRate;
    schema->BattleTargetWinRate = battleTargetWinRate;
    schema->PowerLevelPolynomialParams.AddRange(powerLevelPolynomialParams);
    for (const LeagueDifficultyBalancing& balancing : difficultyProgression)
    {
        const auto league = New<LeagueDifficultyBackendConfig>();
        league->LeagueId = balancing.leagueId;
        league->DifficultyProgression.AddRange(balancing.difficultyProgression);
        schema->DifficultyProgressionList.Add(league);
    }
    for (const LeaguePersonalizationBalancing& balancing : personalizationBalancing)
    {
        const auto league = New<LeaguePersonalizationBackendConfig>();
        league->LeagueId = balancing.leagueId;
        league->DifficultyPersonalizationRange = balancing.difficultyPersonalizationRange;
        league->PowerLevelDiffPercentageTolerance = balancing.powerLevelDiffPercentageTolerance;
        league->NumberOfTournamentsBeforePersonalization = balancing.numberOfTournamentsBeforePersonalization;
        league->PercentageOfOpponentsToBalance = balancing.percentageOfOpponentsToBalance;
        schema->PersonalizationBalancingList.Add(league);
    }
    return schema;
}

}
