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

    // Levels beyond the table have the health of its nearest one.
    int32_t GetMaxHealth(int32_t level) const;
    // A battle may raise the level by a fraction.
    Fix GetLeveledAttack(Fix level) const;
};

}
