#include "Tovrask.Bravadon.Config/Battles/BattleConfigs.h"

#include "Tovrask.Bravadon.Config/Leagues/LeaguesCatalog.h"

namespace Tovrask::Bravadon::Config
{

RECORD(BattleConfig, Record,
    FIELD(leagueToUnlockSpeedup),
    FIELD(disablePowerLevelIndicator))

RECORD(BattleHintsConfig, Record,
    FIELD(numberOfTournamentsShown),
    FIELD(numberOfTournamentsShownMelee),
    FIELD(maxHintsPerBattle))

}
