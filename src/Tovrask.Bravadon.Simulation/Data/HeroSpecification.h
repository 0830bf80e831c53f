#pragma once

#include "Tovrask.Bravadon.Simulation/Data/IConfigurableAsset.h"

namespace Tovrask::Bravadon::Simulation
{

struct PassiveAbilitySpecification;
struct TriggeredAbilitySpecification;

struct HeroLevelMultipliersSpecification : IConfigurableAsset
{
    SingleFix AttackPercentageGain;          // For each level above 1.
    std::vector<SingleFix> HealthMultiplier; // The first entry applies at level 1.

    RECORD_TYPE
};

struct HeroSpecification : IConfigurableAsset
{
    int32_t InitialMaxHealth = 0;
    SingleFix InitialAttack;
    const HeroLevelMultipliersSpecification* LevelMultipliers = nullptr;
    const Simulation::PassiveAbilitySpecification* PassiveAbilitySpecification = nullptr;
    const Simulation::TriggeredAbilitySpecification* TriggeredAbilitySpecification = nullptr;

    RECORD_TYPE

    // If the level is not in the table, the nearest level in the table is used.
    int32_t GetMaxHealth(int32_t level) const;
    // In a battle, the level may have a fraction.
    Fix GetLeveledAttack(Fix level) const;
};

}
