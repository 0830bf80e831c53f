#include "Tovrask.Bravadon.Data/Battles/BattleData.h"

#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"

namespace Tovrask::Bravadon::Data
{
ENUM(BattleResult,
    VALUE(Lost, "lost"),
    VALUE(Draw, "draw"),
    VALUE(Won, "won"))

RECORD(BattleStatisticsData, BattleData,
    FIELD(Time),
    FIELD(Result),
    FIELD(OpponentId))

using Battles = Classes<BattleStatisticsData>;
RECORD_FAMILY(BattleData, Record, Battles,
    FIELD(NumberOfCurrentRound),
    FIELD(Army))
}
