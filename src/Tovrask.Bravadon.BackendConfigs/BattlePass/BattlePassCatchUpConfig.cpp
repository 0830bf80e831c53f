#include "Tovrask.Bravadon.BackendConfigs/BattlePass/BattlePassCatchUpConfig.h"

namespace Tovrask::Bravadon::BackendConfigs
{

RECORD(BattlePassQuestPointsMultiplierConfig, Record,
    FIELD(MinTier, "minT"),
    FIELD(MaxTier, "maxT"),
    FIELD(Multiplier, "m"))

RECORD(BattlePassGameTaskConfig, GameTaskConfig,
    FIELD(MinTier, "minT"),
    FIELD(MaxTier, "maxT"))

RECORD(BattlePassCatchUpConfig, Record,
    FIELD(Duration, "d"),
    FIELD(MultiplierConfigs, "mCs"),
    FIELD(GameTaskConfig, "gTC"))

}
