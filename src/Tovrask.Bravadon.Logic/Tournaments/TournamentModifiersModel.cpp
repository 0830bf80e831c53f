#include "Tovrask.Bravadon.Logic/Tournaments/TournamentModifiersModel.h"

#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Synergies/SynergiesCatalog.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentModifierData.h"
#include "Tovrask.Bravadon.Logic/Armies/FormationConstraints.h"
#include "Tovrask.Bravadon.Logic/Armies/IChampionPositioner.h"
#include "Tovrask.Bravadon.Logic/Texts/SharedTexts.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Data;

int TournamentModifiersModel::ModifyArmyLimit(int currentLimit) const
{
    for (const auto& modifier : modifiers)
        if (const auto* limit = dynamic_cast<const ArmySizeLimitOverrideData*>(modifier.Get()))
            currentLimit = limit->NumberOfChampions;
    return currentLimit;
}

void TournamentModifiersModel::RefreshFormationConstraints(IChampionPositioner& championPositioner) const
{
    championPositioner.ResetFormationConstraints();
    for (const ClassOriginLimit& limit : GetClassOriginLimits(modifiers))
        championPositioner.AddFormationConstraint(
            std::make_shared<ClassOriginLimitFormationConstraint>(currentPlayer, limit.AllowedChampions,
                GetClassOrOriginSpecification(catalogs, limit.ClassOriginId), Need(catalogs.ChampionsCatalog)));
}

void TournamentModifiersModel::CreateBattleModifiers(ArmyData* opponentArmy) const
{
    ReplaceBattleModifiers(*currentPlayer->Army);
    if (opponentArmy)
        ReplaceBattleModifiers(*opponentArmy);
}

void TournamentModifiersModel::ReplaceBattleModifiers(ArmyData& army) const
{
    army.BattleModifiers.Clear();
    for (const auto& modifier : modifiers)
        if (const auto* added = dynamic_cast<const AddBattleModifierData*>(modifier.Get()))
            army.BattleModifiers.Add(New<BattleModifierData>(added->Id, added->TargetClassOrigin, added->Amount));
}

}
