#include "Tovrask.Bravadon.Config/PowerLevel/StatTextConfigs.h"

namespace Tovrask::Bravadon::Config
{

STRUCT(BoostStatsPair, FIELD(statBatch), FIELD(colorBatch))

STRUCT(BoostStatsConfig, FIELD(boostStats))

RECORD(BoostTooltipConfig, Record,
    FIELD(activeTextColor),
    FIELD(inactiveTextColor),
    FIELD(textSizeNumber))

STRUCT(StaticStatsConfig, FIELD(staticStatsConfig))

STRUCT(FormulaStatsConfig, FIELD(passiveAbilityFormulas), FIELD(triggeredAbilityFormulas))

}
