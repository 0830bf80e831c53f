#include "Tovrask.Bravadon.Storage/Dungeons/DungeonMapDocument.h"

#include "Tovrask.Bravadon.Data/Dungeons/DungeonMapData.h"
#include "Tovrask.Bravadon.Storage/Battles/BattleDocument.h"
#include "Tovrask.Bravadon.Storage/Tournaments/TournamentDocument.h"
#include "Tovrask.Bravadon.Storage/Tournaments/TournamentParametersDocument.h"

namespace Tovrask::Bravadon::Storage
{

RECORD(VectorIntDocument, Record,
    FIELD(X, "x"),
    FIELD(Y, "y"),
    FIELD(Z, "z"))

RECORD(DungeonDecorationDocument, Record,
    FIELD(Id, "id"),
    FIELD(Position, "p"))

RECORD(DungeonTransitionOutDocument, Record,
    FIELD(IdTo, "iT"),
    FIELD(TransitionState, "tS"),
    FIELD(PathPoints, "pPs"))

RECORD(DungeonNodeRewardsDocument, Record,
    FIELD(HealthRewardAmount, "hRA"),
    FIELD(HasArtifactReward, "hAR"),
    FIELD(CurrencyAmount, "cA"),
    FIELD(CurrencyId, "cId"),
    FIELD(ArtifactReward, "aR"))

RECORD(DungeonNodeDocument, Record,
    FIELD(TransitionOuts, "tOs"),
    FIELD(Id, "id"),
    FIELD(IslandId, "iId"),
    FIELD(IsFirst, "iF"),
    FIELD(Position, "p"),
    FIELD(NodeState, "nS"),
    FIELD(ArmySizeLimit, "aSL"),
    FIELD(TournamentParameters, "tPs"),
    FIELD(Opponents, "os"),
    FIELD(AreSpecialOpponents, "aSO"),
    FIELD(DungeonNodeRewards, "dNRs"),
    FIELD(NodeDamage, "nD"),
    FIELD(OpponentsArtifactsAmount, "oAA"))

RECORD(DungeonBlockDocument, Record,
    FIELD(BlockId, "bId"),
    FIELD(IsLocked, "iL"),
    FIELD(IsCleared, "iC"),
    FIELD(RevivePriceAmount, "rPA"),
    FIELD(Nodes, "ns"),
    FIELD(Decorations, "ds"),
    FIELD(StageId, "sId"))

RECORD(DungeonMapDocument, Record,
    FIELD(Blocks, "bs"))

}
