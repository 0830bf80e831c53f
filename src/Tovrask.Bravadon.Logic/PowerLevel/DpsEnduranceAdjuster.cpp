#include "Tovrask.Bravadon.Logic/PowerLevel/DpsEnduranceAdjuster.h"

#include "Tovrask.Bravadon.BackendConfigs/Opponents/OpponentsGenerationConfig.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Simulation/Data/ChampionSpecification.h"

#include <cmath>

namespace Tovrask::Bravadon::Logic
{

using namespace Data;

namespace
{

struct Values
{
    float attack, attackRate, health, defense;

    float Dps() const { return attack * attackRate; }
    float Endurance() const { return health * (defense + 100) / 100; }
};

Values GetValues(const PlacedChampionData& champion, const Config::Catalogs& catalogs)
{
    const auto& specification = Need(catalogs.GetChampionOrMinionEntry(champion.Id)).Specification();
    Values values{
        .attack = specification.GetLeveledAttack(champion.Level).AsFloatUnsafe(),
        .attackRate = specification.AttackRatePerSecond.AsFloatUnsafe(),
        .health = specification.GetLeveledHealth(champion.Level).AsFloatUnsafe(),
        .defense = static_cast<float>(specification.Defense),
    };
    if (const auto* factors = champion.StatisticAdjustments.Get())
    {
        values.attack *= factors->Attack.value_or(1);
        values.attackRate *= factors->AttackSpeed.value_or(1);
        values.health *= factors->Health.value_or(1);
        values.defense *= factors->Defense.value_or(1);
    }
    return values;
}

// Returns the factor f that multiplies the endurance by `scale` if both health and defense are multiplied by f:
// health * f * (defense * f + 100) = health * (defense + 100) * scale
float GetEnduranceFactor(float defense, float scale)
{
    const double total = (defense + 100.0) * scale;
    return static_cast<float>(defense > 0 ? (std::sqrt(10000 + 4 * defense * total) - 100) / (2 * defense) : scale);
}

}

float DpsEnduranceAdjuster::GetDps(const ArmyData& army, const Config::Catalogs& catalogs)
{
    float sum = 0;
    for (const auto& champion : army.Champions)
        sum += GetValues(*champion, catalogs).Dps();
    return sum;
}

float DpsEnduranceAdjuster::GetEndurance(const ArmyData& army, const Config::Catalogs& catalogs)
{
    float sum = 0;
    for (const auto& champion : army.Champions)
        sum += GetValues(*champion, catalogs).Endurance();
    return sum;
}

void DpsEnduranceAdjuster::AdjustPower(const BackendConfigs::PowerAdjustmentConfig& config, ArmyData& armyToAdjust,
    const ArmyData& armyToMatch, const Config::Catalogs& catalogs)
{
    // Earlier adjustments are removed before the measurement, because GetDps and GetEndurance would include them.
    for (const auto& champion : armyToAdjust.Champions)
        champion->StatisticAdjustments = New<ChampionStatisticAdjustmentsData>();

    const float dps = GetDps(armyToAdjust, catalogs);
    const float endurance = GetEndurance(armyToAdjust, catalogs);
    if (dps <= 0 || endurance <= 0)
        return;

    // Attack and AttackSpeed are both multiplied by this factor, so the damage grows by its square.
    const float damageFactor = std::sqrt(GetDps(armyToMatch, catalogs) / dps * config.AdjustmentAmount);
    const float enduranceScale = GetEndurance(armyToMatch, catalogs) / endurance * config.AdjustmentAmount;
    for (const auto& champion : armyToAdjust.Champions)
    {
        const float enduranceFactor = GetEnduranceFactor(GetValues(*champion, catalogs).defense, enduranceScale);
        ChampionStatisticAdjustmentsData& factors = *champion->StatisticAdjustments;
        factors.Attack = factors.AttackSpeed = damageFactor;
        factors.Health = factors.Defense = enduranceFactor;
    }
}

}
