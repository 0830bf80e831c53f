#pragma once

#include "Base/Event.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"

#include <memory>

namespace Tovrask::Bravadon::Logic
{

class IFormationConstraint;

struct ChampionPlacedEventArgs
{
    Ref<Data::PlacedChampionData> Champion;
    Data::ChampionPlacementMode PlacementMode{};
    Data::ChampionReplacementInfo ReplacementInfo{};
    Ref<Data::ChampionPositionData> SourcePosition; // null if the champion was not on the board
};

struct ChampionRemovedEventArgs
{
    Ref<Data::PlacedChampionData> Champion;
    Data::ChampionPlacementMode PlacementMode{};
    Data::ChampionRemovalReason RemovalReason{};
};

struct ChampionNumberChangedEventArgs
{
    int PreviousNumberOfChampions = 0;
    int NewNumberOfChampions = 0;
};

// Places champions in an army.
class IChampionPositioner
{
public:
    virtual ~IChampionPositioner() = default;

    Event<const ChampionPlacedEventArgs&> OnChampionAdded;
    Event<const ChampionRemovedEventArgs&> OnChampionRemoved;
    // raised at most once per operation, after the other events
    Event<const ChampionNumberChangedEventArgs&> OnChampionNumberChanged;

    bool RemoveChampionEnabled = true;

    virtual void ResetFormationConstraints() = 0;
    virtual void AddFormationConstraint(std::shared_ptr<IFormationConstraint> constraint) = 0;

    virtual void AddChampion(const std::string& championId, int level, Ref<Data::ChampionPositionData> sourcePosition,
        const Data::ChampionPositionData& targetPosition, Data::ChampionPlacementMode placementMode,
        Data::ChampionReplacementMode replacementMode) = 0;
    // Returns false if the champion is not on the board, or if champions may not be removed.
    virtual bool TryRemoveChampion(const std::string& championId, Ref<Data::ChampionPositionData> position,
        Data::ChampionPlacementMode placementMode, Data::ChampionRemovalReason reason) = 0;
    virtual void RemoveAllChampions() = 0;
    virtual void RemoveInvalidChampionsOnBoard() = 0;

    virtual bool CanAddChampion(const Data::PlacedChampionData& champion) const = 0;
    virtual bool IsChampionExceedingFormationConstraints(const Data::PlacedChampionData& champion) const = 0;
    virtual bool IsChampionPlacedOnBoard(std::string_view championId) const = 0;
};

}
