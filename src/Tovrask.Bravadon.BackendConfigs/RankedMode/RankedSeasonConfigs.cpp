#include "Tovrask.Bravadon.BackendConfigs/RankedMode/RankedSeasonConfigs.h"

namespace Tovrask::Bravadon::BackendConfigs
{

RECORD(RankBackendConfig, Record,
    FIELD(RankId, "rId"),
    FIELD(MinTrophies, "minT"))

RECORD(RankedSeasonBackendConfig, Record,
    FIELD(SeasonId, "sId"),
    FIELD(StartDateAsLong, "sD"),
    FIELD(EndDateAsLong, "eD"))

}
