#pragma once

#include "Tovrask.Bravadon.Logic/Armies/IChampionPositioner.h"

namespace Tovrask::Bravadon::Data
{
struct TournamentData;
}

namespace Tovrask::Bravadon::Logic
{

class IArmySizeLimitModel;

// Changes an army in place. Champions that break a rule are moved to the end of the army. So the size limit excludes
// these champions first.
class ChampionPositionerBase : public IChampionPositioner
{
public:
    // `tournament` is the running tournament, or null. In some tournaments, tired champions may not fight.
    ChampionPositionerBase(
        Ref<Data::ArmyData> army, Ref<Data::TournamentData> tournament, const IArmySizeLimitModel& armySizeLimit);

    void ResetFormationConstraints() override;
    void AddFormationConstraint(std::shared_ptr<IFormationConstraint> constraint) override;

    void AddChampion(const std::string& championId, int level, Ref<Data::ChampionPositionData> sourcePosition,
        const Data::ChampionPositionData& targetPosition, Data::ChampionPlacementMode placementMode,
        Data::ChampionReplacementMode replacementMode) override;
    bool TryRemoveChampion(const std::string& championId, Ref<Data::ChampionPositionData> position,
        Data::ChampionPlacementMode placementMode, Data::ChampionRemovalReason reason) override;
    void RemoveAllChampions() override;
    void RemoveInvalidChampionsOnBoard() override;

    bool CanAddChampion(const Data::PlacedChampionData& champion) const override;
    bool IsChampionExceedingFormationConstraints(const Data::PlacedChampionData& champion) const override;

protected:
    using Champion = Ref<Data::PlacedChampionData>;
    using Position = Ref<Data::ChampionPositionData>;

    // Returns the placed champion that is moved or removed, or null if there is none.
    virtual Champion GetExistingChampion(std::string_view championId, const Position& position) const = 0;

    const Ref<Data::ArmyData> Army;

private:
    template<class Change>
    void ChangeArmy(const Change& change); // May raise OnChampionNumberChanged.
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

// Allows each champion only once.
class ChampionPositioner : public ChampionPositionerBase
{
public:
    using ChampionPositionerBase::ChampionPositionerBase;

    bool IsChampionPlacedOnBoard(std::string_view championId) const override;

protected:
    Champion GetExistingChampion(std::string_view championId, const Position& position) const override;
};

// Allows several champions with the same id. Their tiles identify them.
class DuplicateChampionPositioner : public ChampionPositionerBase
{
public:
    using ChampionPositionerBase::ChampionPositionerBase;

    bool IsChampionPlacedOnBoard(std::string_view) const override { return false; } // Another copy can be placed.

protected:
    Champion GetExistingChampion(std::string_view championId, const Position& position) const override;
};

struct ChampionPositionerFactoryArgs
{
    bool AllowChampionDuplication = false;
    Ref<Data::TournamentData> TournamentData; // the running tournament, or null
};

namespace ChampionPositionerFactory
{

// `armySizeLimit` must outlive the positioner.
std::unique_ptr<IChampionPositioner> GetChampionPositioner(
    Ref<Data::ArmyData> army, const IArmySizeLimitModel& armySizeLimit, const ChampionPositionerFactoryArgs& args);

}

}
