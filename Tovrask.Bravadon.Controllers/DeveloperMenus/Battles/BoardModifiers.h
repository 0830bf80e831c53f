#pragma once

#include "Tovrask.Bravadon.Config/Tournaments/TournamentModifiersCatalog.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentStateController.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentModifierData.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentStateModel.h"

// What the menus of the board and of events do with the rules that a tournament adds.
namespace Tovrask::Bravadon::Controllers
{

Ref<Data::TournamentModifierData> NewLimit(
    const std::string& id, const std::string& classOriginId, int allowedChampions);
Ref<Data::TournamentModifierData> NewBan(const std::string& id, const std::string& classOriginId);
Ref<Data::TournamentModifierData> NewArmySize(int numberOfChampions);
Ref<Data::TournamentModifierData> NewBoost(const std::string& id, const std::string& classOriginId, int amount);

struct ModifierAmounts
{
    int AllowedChampions;
    int ArmySize;
    int Boost;
};

// Of the kind that the entry asks for.
Ref<Data::TournamentModifierData> NewModifier(const Config::TournamentModifierCatalogEntry& entry,
    const std::string& classOriginId, const ModifierAmounts& amounts);
std::string DescribeModifier(const Data::TournamentModifierData& modifier);

// Those of the current tournament. Throws without one.
List<Ref<Data::TournamentModifierData>>& GetTournamentModifiers(const Data::PlayerUserData& player);
void ReloadTournamentModifiers(TournamentStateController& board);

}
