#include "Tovrask.Bravadon.Data/Dungeons/DungeonEventData.h"

#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentModifierData.h"

namespace Tovrask::Bravadon::Data
{

RECORD(DungeonMoveData, Record,
    FIELD(BlockIdTo),
    FIELD(NodeIdTo),
    FIELD(NodeIdFrom),
    FIELD(AreRewardsPending),
    FIELD(State))

RECORD(DungeonEventData, EventBaseData,
    FIELD(IsNewDungeon),
    FIELD(LastCachedArmySize),
    FIELD(Map),
    FIELD(LastDungeonMoveData),
    FIELD(GlobalModifiers),
    FIELD(HeroHealthRatio),
    FIELD(Artifacts),
    FIELD(ReviveHealthRestoreRatio),
    FIELD(RevivesCount),
    FIELD(MaxNumberOfRevives),
    FIELD(TournamentTitleOverrideKey),
    FIELD(MaxAmountOfTokens))

}
