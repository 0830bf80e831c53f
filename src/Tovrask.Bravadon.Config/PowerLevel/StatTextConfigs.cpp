#include "Tovrask.Bravadon.Config/PowerLevel/StatTextConfigs.h"

namespace Tovrask::Bravadon::Config
{

STRUCT(BoostStatsPair, SIGNED(statBatch), FIELD(colorBatch))

STRUCT(BoostStatsConfig, FIELD(boostStats))

RECORD(BoostTooltipConfig, Record,
    FIELD(activeTextColor),
    FIELD(inactiveTextColor),
    FIELD(textSizeNumber))

STRUCT(StaticStatsConfig, SIGNED(staticStatsConfig))

STRUCT(FormulaStatsConfig, FIELD(passiveAbilityFormulas), FIELD(triggeredAbilityFormulas))

}
