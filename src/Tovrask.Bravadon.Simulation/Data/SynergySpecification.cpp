/*
 * Registers the records of synergies and finds the tier that a number of champions reaches.
 * GetActiveTier turns the number into an index, and GetSynergyForTier turns an index into the
 * tier.
 */
#include "Tovrask.Bravadon.Simulation/Data/SynergySpecification.h"

#include "Base/Errors.h"
#include "Tovrask.Bravadon.Simulation/Data/ChampionSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/LogicalModifiers/LogicalModifierSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/SynergyBase.h"

namespace Tovrask::Bravadon::Simulation
{

RECORD(SynergyTier, IConfigurableAsset, FIELD(Requirement), FIELD(SynergyModifiers))

RECORD(SynergySpecification, IConfigurableAsset, FIELD(Type), FIELD(Tiers), FIELD(LogicalModifiers))

RECORD(BattleModifierSpecification, IConfigurableAsset, FIELD(Modifiers))

const SynergyTier* SynergySpecification::GetSynergyForTier(int32_t tier) const
{
    return At(Tiers, std::min(tier, static_cast<int32_t>(Tiers.size()) - 1));
}

int32_t SynergySpecification::GetActiveTier(int32_t synergyCount) const
{
    int32_t activeTier = -1; // -1 means that no tier is active.
    int32_t highestRequirement = 0;
    for (size_t tier = 0; tier < Tiers.size(); ++tier)
    {
        const int32_t requirement = Tiers[tier]->Requirement;
        // Keeps the highest requirement that is met. For requirements 2, 4, 6 and a count of 4,
        // the result is index 1. Of equal requirements the first wins, and a requirement of 0
        // never becomes active.
        if (requirement <= synergyCount && requirement > highestRequirement)
        {
            highestRequirement = requirement;
            activeTier = static_cast<int32_t>(tier);
        }
    }
    return activeTier;
}

bool SynergySpecification::IsAffectByChampion(const ChampionSpecification* championSpecification) const
{
    // A null champion gives false before Type is needed.
    return championSpecification && championSpecification->IsOfType(Need(Type));
}

}
