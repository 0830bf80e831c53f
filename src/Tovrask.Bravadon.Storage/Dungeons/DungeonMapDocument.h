#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Data
{
enum class DungeonNodeState;
enum class DungeonTransitionState;
}

namespace Tovrask::Bravadon::Storage
{

struct BattleRewardDocument;
struct TournamentOpponentDocument;
struct TournamentParametersDocument;

struct VectorIntDocument : Record
{
    int X = 0;
    int Y = 0;
    int Z = 0;
    RECORD_TYPE
};

struct DungeonDecorationDocument : Record
{
    std::string Id;
    Ref<VectorIntDocument> Position;
    RECORD_TYPE
};

struct DungeonTransitionOutDocument : Record
{
    std::string IdTo;
    Data::DungeonTransitionState TransitionState{};
    List<Ref<VectorIntDocument>> PathPoints;
    RECORD_TYPE
};

struct DungeonNodeRewardsDocument : Record
{
    float HealthRewardAmount = 0;
    bool HasArtifactReward = false;
    int CurrencyAmount = 0;
    std::string CurrencyId;
    Ref<BattleRewardDocument> ArtifactReward;
    RECORD_TYPE
};

struct DungeonNodeDocument : Record
{
    List<Ref<DungeonTransitionOutDocument>> TransitionOuts;
    std::string Id;
    std::string IslandId;
    bool IsFirst = false;
    Ref<VectorIntDocument> Position;
    Data::DungeonNodeState NodeState{};
    int ArmySizeLimit = 0;
    Ref<TournamentParametersDocument> TournamentParameters;
    List<Ref<TournamentOpponentDocument>> Opponents;
    bool AreSpecialOpponents = false;
    Ref<DungeonNodeRewardsDocument> DungeonNodeRewards;
    float NodeDamage = 0; // share of the hero's maximum health that a lost battle costs
    int OpponentsArtifactsAmount = 0;
    RECORD_TYPE
};

struct DungeonBlockDocument : Record
{
    std::string BlockId;
    bool IsLocked = false;
    bool IsCleared = false;
    int RevivePriceAmount = 0;
    List<Ref<DungeonNodeDocument>> Nodes;
    List<Ref<DungeonDecorationDocument>> Decorations;
    std::string StageId;
    RECORD_TYPE
};

struct DungeonMapDocument : Record
{
    List<Ref<DungeonBlockDocument>> Blocks;
    RECORD_TYPE
};

}
