#include "Tovrask.Bravadon.BackendConfigs/Battles/BattleRewardRow.h"

namespace Tovrask::Bravadon::BackendConfigs
{

RECORD(BattleRewardRow, Record,
    FIELD(Round, "ro"),
    FIELD(Reward, "re"),
    FIELD(Common, "c"),
    FIELD(Rare, "r"),
    FIELD(Legendary, "l"),
    FIELD(Mythic, "m"),
    FIELD(Ids, "rIds"))

RECORD(BattleRewardChampionAmountRow, Record,
    FIELD(LeagueId, "lId"),
    FIELD(RarityId, "rId"),
    FIELD(MinAmount, "minA"),
    FIELD(MaxAmount, "maxA"))

}
