#pragma once

#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentStateController.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentModifierData.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentStateModel.h"

// Functions that the menus of the board share. They concern the modifiers of a tournament, which are additional rules.
namespace Tovrask::Bravadon::Controllers
{

std::string DescribeModifier(const Data::TournamentModifierData& modifier);

// Returns the modifiers of the current tournament. Throws if there is no tournament.
List<Ref<Data::TournamentModifierData>>& GetTournamentModifiers(const Data::PlayerUserData& player);
void ReloadTournamentModifiers(TournamentStateController& board);

}
