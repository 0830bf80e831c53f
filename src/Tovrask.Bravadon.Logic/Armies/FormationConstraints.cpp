#include "Tovrask.Bravadon.Logic/Armies/FormationConstraints.h"

#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Characters/CharacterData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Logic/Armies/IArmySizeLimitModel.h"
#include "Tovrask.Bravadon.Simulation/Data/ChampionSpecification.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Data;

namespace
{

int Count(const ArmyData& army) { return static_cast<int>(army.Champions.size()); }

// Returns the champion's index in the army, or -1 if it is not there. If `champion` has no position, only the id
// counts.
int IndexOf(const PlacedChampionData& champion, const ArmyData& army)
{
    for (int index = 0; index < Count(army); ++index)
    {
        const PlacedChampionData& placed = *army.Champions[index];
        if (placed.Id == champion.Id && (!champion.Position || placed.Position->CompareTo(*champion.Position) == 0))
            return index;
    }
    return -1;
}

}

bool ArmySizeLimitFormationConstraint::IsChampionExceedingArmyLimit(const PlacedChampionData& champion) const
{
    const int index = IndexOf(champion, *army);
    return index >= 0 && index >= armySizeLimit.GetArmySizeLimit();
}

int ArmySizeLimitFormationConstraint::GetCurrentAffectedChampionsAmount() const { return Count(*army); }

bool ArmySizeLimitFormationConstraint::CanAddChampion(const PlacedChampionData& champion) const
{
    const int index = champion.Position ? IndexOf(champion, *army) : -1;
    return (index >= 0 ? index : Count(*army)) < armySizeLimit.GetArmySizeLimit();
}

// The first champions of the class or origin are within the limit. All champions after them exceed it.
bool ClassOriginLimitFormationConstraint::IsChampionExceedingArmyLimit(const PlacedChampionData& champion) const
{
    int count = 0;
    for (const auto& placed : player->Army->Champions)
    {
        if (!HasTargetClassOrOrigin(placed->Id))
            continue;
        ++count;
        if (placed->Id == champion.Id && count > allowedChampions)
            return true;
    }
    return false;
}

int ClassOriginLimitFormationConstraint::GetCurrentAffectedChampionsAmount() const
{
    return static_cast<int>(std::ranges::count_if(
        player->Army->Champions, [this](const auto& placed) { return HasTargetClassOrOrigin(placed->Id); }));
}

bool ClassOriginLimitFormationConstraint::CanAddChampion(const PlacedChampionData& champion) const
{
    if (!HasTargetClassOrOrigin(champion.Id))
        return true;
    // A champion that is already in the army counts as moved, not as added.
    if (player->Army->ContainsChampion(champion.Id))
        return !IsChampionExceedingArmyLimit(champion);

    return GetCurrentAffectedChampionsAmount() < allowedChampions;
}

bool ClassOriginLimitFormationConstraint::HasTargetClassOrOrigin(std::string_view championId) const
{
    return Need(champions.GetEntry(championId)).Specification().IsOfType(classOrOrigin);
}

bool StaminaFormationConstraint::IsChampionExceedingArmyLimit(const PlacedChampionData& champion) const
{
    // null if the champion never gets tired
    const auto* stamina = currentTournament->ChampionsStamina.TryGet(champion.Id);
    return stamina && (*stamina)->Current < 1;
}

int StaminaFormationConstraint::GetCurrentAffectedChampionsAmount() const { return Count(*army); }

bool StaminaFormationConstraint::CanAddChampion(const PlacedChampionData& champion) const
{
    return !IsChampionExceedingArmyLimit(champion);
}

}
