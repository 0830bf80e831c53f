#include "Tovrask.Bravadon.Config/Leagues/LeagueViewConfig.h"

namespace Tovrask::Bravadon::Config
{

STRUCT(LeaguePathModule, FIELD(position), FIELD(offsetPoints))
STRUCT(LeaguePath, FIELD(leagueCenterPoint), FIELD(modules))

RECORD(LeagueViewConfig, Record,
    FIELD(leagueMap),
    FIELD(landmark),
    FIELD(skyColor),
    FIELD(path))

RECORD(LeagueUnlockableUiViewConfig, Record,
    FIELD(unlockableIcon),
    FIELD(offsetPosition),
    FIELD(iconScale),
    FIELD(customPrefabView))

}
