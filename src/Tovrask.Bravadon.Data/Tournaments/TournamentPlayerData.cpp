#include "Tovrask.Bravadon.Data/Tournaments/TournamentPlayerData.h"

#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"

namespace Tovrask::Bravadon::Data
{

bool TournamentPlayerData::WonLastBattle() const { return Army->Hero->HealthLostInLastBattle == 0; }

}
