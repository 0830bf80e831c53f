#include "Tovrask.Bravadon.Logic/Mappers/ChampionMapper.h"

#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Simulation.ReplayStorage/Schema/Replay.h"
#include "Tovrask.Bravadon.Simulation/Data/BattleParams.h"

#include <cmath>

namespace Tovrask::Bravadon::Logic
{

using Data::ChampionStatisticAdjustmentsData;
using Simulation::ReplayStorage::ChampionStatsAdjustments;

namespace
{

int ToPercentage(const std::optional<float>& factor) { return factor ? ToInt32(*factor * 100) : 100; }

// As a float, 53 / 100 is slightly less than 0.53, so ToPercentage would return 52.
float ToFactor(int percentage)
{
    const float factor = static_cast<float>(percentage) / 100;
    return ToPercentage(factor) < percentage ? std::nextafter(factor, INFINITY) : factor;
}

template<class Percentages>
void SetPercentages(Percentages& percentages, const ChampionStatisticAdjustmentsData& factors)
{
    percentages.AttackPercentage = ToPercentage(factors.Attack);
    percentages.AttackSpeedPercentage = ToPercentage(factors.AttackSpeed);
    percentages.HealthPercentage = ToPercentage(factors.Health);
    percentages.DefensePercentage = ToPercentage(factors.Defense);
}

}

int GetClampedLevel(int championLevel) { return std::clamp(championLevel, 1, 50); }

std::optional<Simulation::StatsAdjustments> ToStatsAdjustments(const ChampionStatisticAdjustmentsData* factors)
{
    if (!factors)
        return std::nullopt;

    Simulation::StatsAdjustments percentages;
    SetPercentages(percentages, *factors);
    return percentages;
}

Ref<ChampionStatsAdjustments> ToReplayStats(const ChampionStatisticAdjustmentsData* factors)
{
    if (!factors)
        return nullptr;

    auto percentages = New<ChampionStatsAdjustments>();
    SetPercentages(*percentages, *factors);
    return percentages;
}

Ref<ChampionStatisticAdjustmentsData> ToAdjustmentsData(const ChampionStatsAdjustments* percentages)
{
    auto factors = New<ChampionStatisticAdjustmentsData>();
    if (!percentages)
        return factors;

    factors->Attack = ToFactor(percentages->AttackPercentage);
    factors->AttackSpeed = ToFactor(percentages->AttackSpeedPercentage);
    factors->Health = ToFactor(percentages->HealthPercentage);
    factors->Defense = ToFactor(percentages->DefensePercentage);
    return factors;
}

}
