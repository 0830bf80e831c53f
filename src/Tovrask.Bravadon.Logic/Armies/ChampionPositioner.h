#pragma once

#include "Tovrask.Bravadon.Logic/Armies/IChampionPositioner.h"

namespace Tovrask::Bravadon::Data
{
struct TournamentData;
}

namespace Tovrask::Bravadon::Logic
{

class IArmySizeLimitModel;

// Edits an army in place. Whoever breaks a rule moves to its end, where the size limit cuts.
class ChampionPositionerBase : public IChampionPositioner
{
public:
    // A tournament may tire champions; null: none does.
    ChampionPositionerBase(
        Ref<Data::ArmyData> army, Ref<Data::TournamentData> tournament, const IArmySizeLimitModel& armySizeLimit);

    void ResetFormationConstraints() override;
    void AddFormationConstraint(std::shared_ptr<IFormationConstraint> constraint) override;

    void AddChampion(const std::string& championId, std::optional<int> level,
        Ref<Data::ChampionPositionData> sourcePosition, const Data::ChampionPositionData& targetPosition,
        Data::ChampionPlacementMode placementMode, Data::ChampionReplacementMode replacementMode) override;
    bool TryRemoveChampion(const std::string& championId, Ref<Data::ChampionPositionData> position,
        Data::ChampionPlacementMode placementMode, Data::ChampionRemovalReason reason) override;
    void RemoveAllChampions() override;
    void RemoveInvalidChampionsOnBoard() override;

    bool CanAddChampion(const Data::PlacedChampionData& champion) const override;
    bool IsChampionExceedingFormationConstraints(const Data::PlacedChampionData& champion) const override;

protected:
    using Champion = Ref<Data::PlacedChampionData>;
    using Position = Ref<Data::ChampionPositionData>;

    // The one that is meant when a champion of this id leaves its position. Null for none.
    virtual Champion GetExistingChampion(std::string_view championId, const Position& position) const = 0;

    const Ref<Data::ArmyData> Army;

private:
    template<class Change>
    void ChangeArmy(const Change& change); // Then tells if the number changed.
    void Place(const std::string& championId, int level, const Position& sourcePosition,
        const Data::ChampionPositionData& targetPosition, Data::ChampionPlacementMode placementMode,
        const Data::ChampionReplacementInfo& replacementInfo);
    void Remove(
        const Champion& champion, Data::ChampionPlacementMode placementMode, Data::ChampionRemovalReason reason);
    void ReorderArmyBasedOnFormationConstraints();

    using Constraints = std::vector<std::shared_ptr<IFormationConstraint>>;
    Constraints defaultFormationConstraints; // The size limit comes first.
    Constraints currentFormationConstraints;
};

// One of each champion.
class ChampionPositioner : public ChampionPositionerBase
{
public:
    using ChampionPositionerBase::ChampionPositionerBase;

    bool IsChampionPlacedOnBoard(std::string_view championId) const override;

protected:
    Champion GetExistingChampion(std::string_view championId, const Position& position) const override;
};

// Several of a kind, told apart by their tiles.
class DuplicateChampionPositioner : public ChampionPositionerBase
{
public:
    using ChampionPositionerBase::ChampionPositionerBase;

    bool IsChampionPlacedOnBoard(std::string_view) const override { return false; } // There is always one more.

protected:
    Champion GetExistingChampion(std::string_view championId, const Position& position) const override;
};

struct ChampionPositionerFactoryArgs
{
    bool AllowChampionDuplication = false;
    Ref<Data::TournamentData> TournamentData; // The one that is running, if any.
};

namespace ChampionPositionerFactory
{

// The limit must live as long as the positioner.
std::unique_ptr<IChampionPositioner> GetChampionPositioner(
    Ref<Data::ArmyData> army, const IArmySizeLimitModel& armySizeLimit, const ChampionPositionerFactoryArgs& args);

}

}
