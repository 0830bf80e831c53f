#pragma once

#include "Tovrask.Bravadon.Data/Dungeons/DungeonMapData.h"
#include "Tovrask.Bravadon.Data/Events/EventsData.h"

namespace Tovrask::Bravadon::Data
{

struct ArtifactData;
struct BattleData;
struct TournamentModifierData;

// The player's last move to an island. The map has not shown its result yet.
struct DungeonMoveData : Record
{
    std::string BlockIdTo;
    std::string NodeIdTo;
    std::string NodeIdFrom;
    bool AreRewardsPending = false;
    DungeonNodeState State{};
    RECORD_TYPE
};

struct DungeonEventData : EventBaseData
{
    bool IsNewDungeon = false; // Not yet entered.
    int LastCachedArmySize = 0;
    Ref<DungeonMapData> Map;
    Ref<DungeonMoveData> LastDungeonMoveData;
    List<Ref<TournamentModifierData>> GlobalModifiers;
    float HeroHealthRatio = 0;
    List<Ref<ArtifactData>> Artifacts;
    float ReviveHealthRestoreRatio = 0;
    int RevivesCount = 0;
    int MaxNumberOfRevives = 0; // -1: no limit.
    std::string TournamentTitleOverrideKey;
    int MaxAmountOfTokens = 0;
    RECORD_TYPE

    explicit DungeonEventData(EventState state = EventState::Upcoming) : EventBaseData(state) {}

    bool CanRevive() const { return MaxNumberOfRevives < 0 || RevivesCount < MaxNumberOfRevives; }
};

// The input from which the army for a dungeon battle is generated.
struct DungeonBattleSpecifications
{
    int ArmySize = 0;
    int OpponentArtifacts = 0;
    std::string PriorityOriginId;
    std::string HeroId;
    std::string ArenaId;
};

struct DungeonBattleData
{
    Ref<Data::BattleData> BattleData;
    std::string FormationId;
};

}
