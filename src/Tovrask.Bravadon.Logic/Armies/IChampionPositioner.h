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
    Ref<Data::ChampionPositionData> SourcePosition; // Null when it was not on the board.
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

// Places champions in an army. Whoever shows the board listens.
class IChampionPositioner
{
public:
    virtual ~IChampionPositioner() = default;

    Event<const ChampionPlacedEventArgs&> OnChampionAdded;
    Event<const ChampionRemovedEventArgs&> OnChampionRemoved;
    Event<const ChampionNumberChangedEventArgs&> OnChampionNumberChanged; // Once an operation, after the others.

    bool RemoveChampionEnabled = true;

    virtual void ResetFormationConstraints() = 0;
    virtual void AddFormationConstraint(std::shared_ptr<IFormationConstraint> constraint) = 0;

    virtual void AddChampion(const std::string& championId, std::optional<int> level,
        Ref<Data::ChampionPositionData> sourcePosition, const Data::ChampionPositionData& targetPosition,
        Data::ChampionPlacementMode placementMode, Data::ChampionReplacementMode replacementMode) = 0;
    // False when nobody of this id stands on the board, or nobody may leave it.
    virtual bool TryRemoveChampion(const std::string& championId, Ref<Data::ChampionPositionData> position,
        Data::ChampionPlacementMode placementMode, Data::ChampionRemovalReason reason) = 0;
    virtual void RemoveAllChampions() = 0;
    virtual void RemoveInvalidChampionsOnBoard() = 0;

    virtual bool CanAddChampion(const Data::PlacedChampionData& champion) const = 0;
    virtual bool IsChampionExceedingFormationConstraints(const Data::PlacedChampionData& champion) const = 0;
    virtual bool IsChampionPlacedOnBoard(std::string_view championId) const = 0;
};

}
