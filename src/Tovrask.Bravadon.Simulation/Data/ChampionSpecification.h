#pragma once

#include "Tovrask.Bravadon.Simulation/Data/SynergyBase.h"

namespace Tovrask::Bravadon::Simulation
{

struct AbilitySpecification;
struct AttackSpecification;

// The multipliers for each level. The first entry is for level 1.
struct ChampionLevelMultipliersSpecification : IConfigurableAsset
{
    std::vector<SingleFix> AttackMultiplier;
    std::vector<SingleFix> HealthMultiplier;

    RECORD_TYPE
};

struct ChampionSpecification : IConfigurableAsset
{
    SingleFix Speed;
    int32_t InitialMana = 0;
    int32_t MaxMana = 0;
    int32_t Attack = 0;
    int32_t AttackRange = 0; // In tiles.
    int32_t MaxHealth = 0;
    int32_t Defense = 0;
    SingleFix CriticalHitChancePercentage;
    SingleFix AttackRatePerSecond;
    SingleFix DropEnemyDefensePercentage;
    SingleFix HitChancePercentage;
    SingleFix DodgeChancePercentage;
    bool IsMinion = false;
    bool IsSummon = false;
    const ChampionLevelMultipliersSpecification* LevelMultipliers = nullptr;
    const Simulation::AttackSpecification* AttackSpecification = nullptr;
    const AbilitySpecification* SpecialAbilitySpecification = nullptr;
    const Simulation::ClassSpecification* ClassSpecification = nullptr;
    const Simulation::OriginSpecification* OriginSpecification = nullptr;
    FixVec2Single PreferredPosition;             // Column and row.
    FixVec2Single PreferredPositionOnLargeArena; // column and row on a board of 7 x 10 tiles

    RECORD_TYPE

    // `level` must be in the tables of LevelMultipliers.
    SingleFix GetLeveledAttack(int32_t level) const;
    SingleFix GetLeveledHealth(int32_t level) const;
    int32_t GetMaxLevel() const;
    // Returns true if the type is the champion's class or origin.
    bool IsOfType(const SynergyBase& type) const
    {
        return IsEqual(OriginSpecification, &type) || IsEqual(ClassSpecification, &type);
    }
};

}
