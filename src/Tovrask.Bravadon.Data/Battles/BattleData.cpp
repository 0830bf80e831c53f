#include "Tovrask.Bravadon.Data/Battles/BattleData.h"

#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"

namespace Tovrask::Bravadon::Data
{

ENUM(BattleResult,
    VALUE(Lost, "lost"),
    VALUE(Draw, "draw"),
    VALUE(Won, "won"))

RECORD(BattleData, Record,
    FIELD(NumberOfCurrentRound),
    FIELD(Army))

RECORD(BattleStatisticsData, BattleData,
    FIELD(Time),
    FIELD(Result),
    FIELD(OpponentId))

}
