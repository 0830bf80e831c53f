#pragma once

#include "Tovrask.Bravadon.Simulation/Data/IConfigurableAsset.h"

namespace Tovrask::Bravadon::Simulation
{

struct ChampionSpecification;
struct LogicalModifierSpecification;
struct SynergyBase;

struct SynergyTier : IConfigurableAsset
{
    int32_t Requirement = 0; // number of champions with this synergy
    std::vector<const LogicalModifierSpecification*> SynergyModifiers;

    RECORD_TYPE
};

struct SynergySpecification : IConfigurableAsset
{
    const SynergyBase* Type = nullptr;
    std::vector<const SynergyTier*> Tiers; // Ascending by requirement.
    std::vector<const LogicalModifierSpecification*> LogicalModifiers;

    RECORD_TYPE

    // If `tier` is too high, returns the last tier.
    const SynergyTier* GetSynergyForTier(int32_t tier) const;
    // Returns the number of the tier, counted from 0, or -1 if no tier is active.
    int32_t GetActiveTier(int32_t synergyCount) const;
    bool IsAffectByChampion(const ChampionSpecification* championSpecification) const;
};

// A bonus of an army.
struct BattleModifierSpecification : IConfigurableAsset
{
    std::vector<const LogicalModifierSpecification*> Modifiers;

    RECORD_TYPE
};

}
