#include "Tovrask.Bravadon.Storage/Dungeons/DungeonEventDocument.h"

#include "Tovrask.Bravadon.Data/Dungeons/DungeonMapData.h"
#include "Tovrask.Bravadon.Storage/Armies/ArmyDocument.h"
#include "Tovrask.Bravadon.Storage/Dungeons/DungeonMapDocument.h"
#include "Tovrask.Bravadon.Storage/Tournaments/TournamentModifierDocument.h"

namespace Tovrask::Bravadon::Storage
{

RECORD(DungeonMoveDocument, Record,
    FIELD(BlockIdTo, "bIT"),
    FIELD(NodeIdTo, "nIT"),
    FIELD(NodeIdFrom, "nIF"),
    FIELD(AreRewardsPending, "aRP"),
    FIELD(State, "s"))

RECORD(DungeonEventDocument, EventBaseDocument,
    FIELD(IsNewDungeon, "iSNd"),
    FIELD(LastCachedArmySize, "lCAs"),
    FIELD(Map, "m"),
    FIELD(LastDungeonMoveData, "nB"),
    FIELD(GlobalModifiers, "gMs"),
    FIELD(HeroHealthRatio, "hHR"),
    FIELD(Artifacts, "as"),
    FIELD(ReviveHealthRestoreRatio, "rHRR"),
    FIELD(RevivesCount, "rC"),
    FIELD(MaxNumberOfRevives, "mNORs"),
    FIELD(TournamentTitleOverrideKey, "tTOK"),
    FIELD(MaxAmountOfTokens, "mAOTs"))

}
