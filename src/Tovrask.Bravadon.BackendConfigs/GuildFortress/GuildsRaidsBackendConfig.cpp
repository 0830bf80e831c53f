#include "Tovrask.Bravadon.BackendConfigs/GuildFortress/GuildsRaidsBackendConfig.h"

namespace Tovrask::Bravadon::BackendConfigs
{

RECORD(GuildsRaidsBackendConfig, Record,
    FIELD(RaidWeekIndex, "rWI"),
    FIELD(StartDate, "sD"),
    FIELD(EndDate, "eD"),
    FIELD(ScoutPrice, "sP"),
    FIELD(ArmySize, "aS"),
    FIELD(NemesisPercentageBonus, "nPB"))

}
