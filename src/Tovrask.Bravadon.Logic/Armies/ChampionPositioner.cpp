#include "Tovrask.Bravadon.Logic/Armies/ChampionPositioner.h"

#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"
#include "Tovrask.Bravadon.Logic/Armies/FormationConstraints.h"

#include <ranges>

namespace Tovrask::Bravadon::Logic
{

using namespace Data;

namespace
{

// The mode for removals in which the player did not touch the champion itself.
constexpr ChampionPlacementMode NoGesture = ChampionPlacementMode::Click;

void NeedId(std::string_view championId)
{
    if (championId.empty())
        throw ArgumentNullException("championId");
}

}

ChampionPositionerBase::ChampionPositionerBase(
    Ref<ArmyData> army, Ref<TournamentData> tournament, const IArmySizeLimitModel& armySizeLimit)
    : Army(std::move(army))
{
    defaultFormationConstraints.push_back(std::make_shared<ArmySizeLimitFormationConstraint>(Army, armySizeLimit));
    if (tournament && tournament->Parameters->UseChampionsStamina)
        defaultFormationConstraints.push_back(std::make_shared<StaminaFormationConstraint>(Army, tournament));
    currentFormationConstraints = defaultFormationConstraints;
    ReorderArmyBasedOnFormationConstraints();
}

void ChampionPositionerBase::ResetFormationConstraints()
{
    currentFormationConstraints = defaultFormationConstraints;
    ReorderArmyBasedOnFormationConstraints();
}

void ChampionPositionerBase::AddFormationConstraint(std::shared_ptr<IFormationConstraint> constraint)
{
    currentFormationConstraints.push_back(std::move(constraint));
    ReorderArmyBasedOnFormationConstraints();
}

void ChampionPositionerBase::AddChampion(const std::string& championId, int level,
    Ref<ChampionPositionData> sourcePosition, const ChampionPositionData& targetPosition,
    ChampionPlacementMode placementMode, ChampionReplacementMode replacementMode)
{
    NeedId(championId);
    ChangeArmy(
        [&]
        {
            const Champion occupant = Army->GetChampionAtTile(targetPosition.X, targetPosition.Y);
            if (occupant)
                Remove(occupant, placementMode, ChampionRemovalReason::Auto);

            // If the champion itself was the occupant, it is already removed, and `moved` is null.
            const Champion moved = GetExistingChampion(championId, sourcePosition);
            if (moved)
                Remove(moved, placementMode, ChampionRemovalReason::Auto);
            const bool isSwap = occupant && moved && replacementMode == ChampionReplacementMode::Swap;
            if (isSwap) // The occupant goes to the tile that `moved` has left.
                Place(occupant->Id, occupant->Level, occupant->Position, *moved->Position, placementMode,
                    {.Mode = replacementMode, .ReplacedChampionId = championId});

            Place(championId, level, sourcePosition, targetPosition, placementMode,
                {.Mode = replacementMode, .ReplacedChampionId = occupant ? occupant->Id : ""});
        });
}

bool ChampionPositionerBase::TryRemoveChampion(const std::string& championId, Ref<ChampionPositionData> position,
    ChampionPlacementMode placementMode, ChampionRemovalReason reason)
{
    NeedId(championId);
    const Champion champion = RemoveChampionEnabled ? GetExistingChampion(championId, position) : nullptr;
    if (!champion)
        return false;

    ChangeArmy([&] { Remove(champion, placementMode, reason); });
    return true;
}

void ChampionPositionerBase::RemoveAllChampions()
{
    ChangeArmy(
        [this]
        {
            while (!Army->Champions.empty())
                Remove(Army->Champions.back(), NoGesture, ChampionRemovalReason::Auto);
        });
}

void ChampionPositionerBase::RemoveInvalidChampionsOnBoard()
{
    // The limits allow the first champions of the army. So the last champions are removed first.
    const auto findLastInvalid = [this]
    {
        for (const Champion& champion : Army->Champions | std::views::reverse)
            if (IsChampionExceedingFormationConstraints(*champion))
                return champion;
        return Champion();
    };
    ChangeArmy(
        [&]
        {
            while (const Champion invalid = findLastInvalid()) // Each removal may reorder the army.
                Remove(invalid, NoGesture, ChampionRemovalReason::ExceedingLimit);
        });
}

bool ChampionPositionerBase::CanAddChampion(const PlacedChampionData& champion) const
{
    return std::ranges::all_of(
        currentFormationConstraints, [&](const auto& constraint) { return constraint->CanAddChampion(champion); });
}

bool ChampionPositionerBase::IsChampionExceedingFormationConstraints(const PlacedChampionData& champion) const
{
    return std::ranges::any_of(currentFormationConstraints,
        [&](const auto& constraint) { return constraint->IsChampionExceedingArmyLimit(champion); });
}

template<class Change>
void ChampionPositionerBase::ChangeArmy(const Change& change)
{
    const auto count = [this] { return static_cast<int>(Army->Champions.size()); };
    const int before = count();
    FirstError errors;
    errors.Try(change);
    // The number may have changed even if an error has interrupted the change.
    if (count() != before)
        errors.Try([&] { OnChampionNumberChanged.Raise({before, count()}); });
    errors.Rethrow();
}

void ChampionPositionerBase::Place(const std::string& championId, int level, const Position& sourcePosition,
    const ChampionPositionData& targetPosition, ChampionPlacementMode placementMode,
    const ChampionReplacementInfo& replacementInfo)
{
    const auto champion =
        New<PlacedChampionData>(championId, level, New<ChampionPositionData>(targetPosition.X, targetPosition.Y));
    Army->AddChampion(champion);
    OnChampionAdded.Raise({champion, placementMode, replacementInfo, sourcePosition});
    ReorderArmyBasedOnFormationConstraints();
}

void ChampionPositionerBase::Remove(
    const Champion& champion, ChampionPlacementMode placementMode, ChampionRemovalReason reason)
{
    const Champion removed = champion; // `champion` may be a reference into the army's list.
    Army->RemoveChampion(removed);
    OnChampionRemoved.Raise({removed, placementMode, reason});
    ReorderArmyBasedOnFormationConstraints();
}

// Moves the champions that break constraints to the end of the army. So the size limit excludes these champions first.
void ChampionPositionerBase::ReorderArmyBasedOnFormationConstraints()
{
    // The first constraint is the size limit. This limit depends on the order of the army, so the limit is not checked
    // here.
    const auto constraints = currentFormationConstraints | std::views::drop(1);
    const auto countBroken = [&](const Champion& champion)
    {
        return std::ranges::count_if(
            constraints, [&](const auto& constraint) { return constraint->IsChampionExceedingArmyLimit(*champion); });
    };
    std::vector<std::pair<std::ptrdiff_t, Champion>> champions;
    for (const Champion& champion : Army->Champions)
        champions.emplace_back(countBroken(champion), champion);
    std::ranges::stable_sort(champions, {}, [](const auto& entry) { return entry.first; });
    for (size_t index = 0; index < champions.size(); ++index)
        Army->Champions[index] = champions[index].second;
}

bool ChampionPositioner::IsChampionPlacedOnBoard(std::string_view championId) const
{
    NeedId(championId);
    return Army->ContainsChampion(championId);
}

ChampionPositionerBase::Champion ChampionPositioner::GetExistingChampion(
    std::string_view championId, const Position&) const
{
    const auto found =
        std::ranges::find_if(Army->Champions, [&](const Champion& champion) { return champion->Id == championId; });
    return found == Army->Champions.end() ? nullptr : *found;
}

ChampionPositionerBase::Champion DuplicateChampionPositioner::GetExistingChampion(
    std::string_view, const Position& position) const
{
    return position ? Army->GetChampionAtTile(position->X, position->Y) : nullptr;
}

std::unique_ptr<IChampionPositioner> ChampionPositionerFactory::GetChampionPositioner(
    Ref<ArmyData> army, const IArmySizeLimitModel& armySizeLimit, const ChampionPositionerFactoryArgs& args)
{
    if (args.AllowChampionDuplication)
        return std::make_unique<DuplicateChampionPositioner>(std::move(army), args.TournamentData, armySizeLimit);
    return std::make_unique<ChampionPositioner>(std::move(army), args.TournamentData, armySizeLimit);
}

}
