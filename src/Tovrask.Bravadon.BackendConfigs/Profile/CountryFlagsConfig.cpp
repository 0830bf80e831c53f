#include "Tovrask.Bravadon.BackendConfigs/Profile/CountryFlagsConfig.h"

namespace Tovrask::Bravadon::BackendConfigs
{

RECORD(FlagExceptionsConfig, Record,
    FIELD(UserFlag, "uf"),
    FIELD(BannedFlags, "bf"))

RECORD(CountryFlagsConfig, Record,
    FIELD(Enabled, "e"),
    FIELD(Exceptions, "ex"),
    FIELD(GlobalBannedFlags, "gb"),
    FIELD(TopSortedFlags, "ts"))

}
