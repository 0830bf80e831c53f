#include "Tovrask.Bravadon.Data/Dungeons/DungeonMapData.h"

#include "Tovrask.Bravadon.Data/Battles/BattleRewardData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"

namespace Tovrask::Bravadon::Data
{

ENUM(DungeonTransitionState,
    VALUE(Passed, "passed"),
    VALUE(Current, "current"),
    VALUE(Future, "future"),
    VALUE(Blocked, "blocked"))

ENUM(DungeonNodeState,
    VALUE(Won, "won"),
    VALUE(Lost, "lost"),
    VALUE(Potential, "potential"),
    VALUE(Locked, "locked"),
    VALUE(Blocked, "blocked"))

RECORD(VectorIntData, Record,
    FIELD(X),
    FIELD(Y),
    FIELD(Z))

RECORD(DungeonDecorationData, Record,
    FIELD(Id),
    FIELD(Position))

RECORD(DungeonTransitionOutData, Record,
    FIELD(IdTo),
    FIELD(TransitionState),
    FIELD(PathPoints))

RECORD(DungeonNodeRewardsData, Record,
    FIELD(HealthRewardAmount),
    FIELD(HasArtifactReward),
    FIELD(CurrencyAmount),
    FIELD(CurrencyId),
    FIELD(ArtifactReward))

RECORD(DungeonNodeData, Record,
    FIELD(TransitionOuts),
    FIELD(Id),
    FIELD(IslandId),
    FIELD(IsFirst),
    FIELD(Position),
    FIELD(NodeState),
    FIELD(ArmySizeLimit),
    FIELD(TournamentParameters),
    FIELD(Opponents),
    FIELD(AreSpecialOpponents),
    FIELD(DungeonNodeRewards),
    FIELD(NodeDamage),
    FIELD(OpponentsArtifactsAmount))

RECORD(DungeonBlockData, Record,
    FIELD(BlockId),
    FIELD(IsLocked),
    FIELD(IsCleared),
    FIELD(RevivePriceAmount),
    FIELD(Nodes),
    FIELD(Decorations),
    FIELD(StageId))

RECORD(DungeonMapData, Record,
    FIELD(Blocks))

Ref<DungeonNodeData> DungeonNodeData::CopyForMap() const
{
    // The map view needs only these members. All others, such as the rewards, keep their default values.
    auto copy = New<DungeonNodeData>();
    copy->Id = Id;
    copy->Opponents = Opponents;
    copy->IsFirst = IsFirst;
    copy->Position = Position;
    copy->NodeState = NodeState;
    copy->TransitionOuts = TransitionOuts;
    copy->NodeDamage = NodeDamage;
    return copy;
}

}
