#include "Tovrask.Bravadon.Storage/Battles/BattleDocument.h"

#include "Tovrask.Bravadon.Data/Battles/BattleData.h"
#include "Tovrask.Bravadon.Storage/Armies/ArmyDocument.h"

namespace Tovrask::Bravadon::Storage
{

RECORD(BattleDocument, Record,
    FIELD(NumberOfCurrentRound, "nOCR"),
    FIELD(Army, "a"))

RECORD(BattleStatisticsDocument, BattleDocument,
    FIELD(Time, "t"),
    FIELD(Result, "r"),
    FIELD(OpponentId, "oId"),
    FIELD(HeroUsedId, "hUId"))

RECORD(BattleRewardDocument, Record,
    FIELD(Round, "ro"),
    FIELD(Reward, "re"),
    FIELD(Common, "c"),
    FIELD(Rare, "r"),
    FIELD(Legendary, "l"),
    FIELD(Mythic, "m"),
    FIELD(Ids, "rIds"))

}
