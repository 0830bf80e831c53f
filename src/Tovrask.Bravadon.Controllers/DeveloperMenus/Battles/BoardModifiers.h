#pragma once

#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentStateController.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentModifierData.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentStateModel.h"

// What the menus of the board do with the rules that a tournament adds.
namespace Tovrask::Bravadon::Controllers
{

std::string DescribeModifier(const Data::TournamentModifierData& modifier);

// Those of the current tournament. Throws without one.
List<Ref<Data::TournamentModifierData>>& GetTournamentModifiers(const Data::PlayerUserData& player);
void ReloadTournamentModifiers(TournamentStateController& board);

}
