#pragma once

#include "Base/Record.h"
#include "Tovrask.Bravadon.Storage/Events/EventsDocument.h"

namespace Tovrask::Bravadon::Data
{
enum class DungeonNodeState;
}

namespace Tovrask::Bravadon::Storage
{

struct ArtifactDocument;
struct DungeonMapDocument;
struct TournamentModifierDocument;

struct DungeonMoveDocument : Record
{
    std::string BlockIdTo;
    std::string NodeIdTo;
    std::string NodeIdFrom;
    bool AreRewardsPending = false;
    Data::DungeonNodeState State{};
    RECORD_TYPE
};

struct DungeonEventDocument : EventBaseDocument
{
    bool IsNewDungeon = false;
    int LastCachedArmySize = 0;
    Ref<DungeonMapDocument> Map;
    Ref<DungeonMoveDocument> LastDungeonMoveData;
    List<Ref<TournamentModifierDocument>> GlobalModifiers;
    float HeroHealthRatio = 0;
    List<Ref<ArtifactDocument>> Artifacts;
    float ReviveHealthRestoreRatio = 0;
    int RevivesCount = 0;
    int MaxNumberOfRevives = 0;
    std::string TournamentTitleOverrideKey;
    int MaxAmountOfTokens = 0;
    RECORD_TYPE
};

}
