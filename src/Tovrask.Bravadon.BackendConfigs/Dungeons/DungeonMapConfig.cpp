#include "Tovrask.Bravadon.BackendConfigs/Dungeons/DungeonMapConfig.h"

#include "Tovrask.Bravadon.BackendConfigs/Opponents/OpponentsGenerationConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Tournaments/EventTournamentParametersConfig.h"

namespace Tovrask::Bravadon::BackendConfigs
{

RECORD(VectorIntConfig, Record,
    SIGNED(X, "x"),
    SIGNED(Y, "y"),
    SIGNED(Z, "z"))

RECORD(DungeonDecorationConfig, Record,
    FIELD(Id, "id"),
    FIELD(Position, "p"))

RECORD(DungeonTransitionBackendConfig, Record,
    FIELD(NodeIdTo, "nIt"),
    FIELD(PathPoints, "pPs"))

RECORD(BattleRewardConfig, Record,
    FIELD(Reward, "rD"),
    FIELD(Common, "c"),
    FIELD(Rare, "r"),
    FIELD(Legendary, "l"),
    FIELD(Mythic, "m"))

RECORD(DungeonNodeRewardsConfig, Record,
    FIELD(HealthRewardAmount, "hRA"),
    FIELD(HasArtifactReward, "hAR"),
    FIELD(CurrencyAmount, "cA"),
    FIELD(CurrencyId, "cId"),
    FIELD(ArtifactReward, "aR"))

RECORD(DungeonNodeConfig, Record,
    FIELD(Position, "p"),
    FIELD(NodeId, "nId"),
    FIELD(IslandId, "iId"),
    FIELD(AreSpecialOpponents, "aSO"),
    FIELD(ArmySizeLimit, "aSL"),
    FIELD(NodeDamage, "nD"),
    FIELD(PowerLevelAdjustment, "pLA"),
    FIELD(EventTournamentParameters, "eTPs"),
    FIELD(OpponentsGenerationConfigs, "oGCs"),
    FIELD(NodeRewards, "nRs"),
    FIELD(TransitionOuts, "tOs"),
    FIELD(DefaultArtifactReward, "dAR"),
    FIELD(OpponentArtifactsAmount, "oAA"))

RECORD(DungeonBlockConfig, Record,
    FIELD(BlockId, "bId"),
    FIELD(StageId, "sId"),
    FIELD(Nodes, "ns"),
    FIELD(RevivePriceAmount, "rPA"),
    FIELD(Decorations, "ds"))

RECORD(DungeonMapConfig, Record,
    FIELD(Blocks, "bs"))

}
