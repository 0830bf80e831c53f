#include "Tovrask.Bravadon.Logic/RankedMode/RankedSeasonEndStateModel.h"

#include "Tovrask.Bravadon.BackendConfigs/RankedMode/RankedSeasonRewardsConfig.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Chests/ChestsCatalog.h"
#include "Tovrask.Bravadon.Config/RankedMode/RanksCatalog.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/RankedMode/RankedModeData.h"
#include "Tovrask.Bravadon.Logic/Chests/ChestOpener.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"
#include "Tovrask.Bravadon.Logic/RankedMode/RankChanges.h"
#include "Tovrask.Bravadon.Logic/RankedMode/RankedSeasonRules.h"

namespace Tovrask::Bravadon::Logic
{

namespace
{

std::shared_ptr<Data::GridRewardPresent> OpenChest(const ChestOpener& opener, const Config::ChestCatalogEntry& chest)
{
    const auto present = std::make_shared<Data::GridRewardChestPresent>();
    present->Chest = &chest;
    present->Rewards = opener.OpenChest(chest);
    return present;
}

}

const Config::RankCatalogEntry& RankedSeasonEndStateModel::GetLastRank() const
{
    // The history comes first, because the player's current rank may already be the rank for the next season.
    const Data::PlayerUserData& player = *user.CurrentPlayer();
    const auto history = GetClassicRankedSeasonHistory(player, EndingSeasonId);
    const Ref<Data::RankData> rank = history && history->LastRank ? history->LastRank : player.ClassicRank();
    return *application.Catalogs.RanksCatalog->GetEntryOrFirst(rank->RankId);
}

const Config::RankCatalogEntry& RankedSeasonEndStateModel::GetNextRank() const
{
    const auto inheritance = TryGetRankChangeByType(*user.CurrentPlayer(), Data::RankChangeType::Inheritance);
    if (!inheritance)
        throw InvalidOperationException(
            "There should always be inheritance rank change when presenting ranked season end state.");
    return *application.Catalogs.RanksCatalog->GetEntryOrFirst(inheritance->ToRank->RankId);
}

SeasonRewards RankedSeasonEndStateModel::EndSeason()
{
    SeasonRewards rewards; // If an error occurs, this object keeps the chests that are already open.
    if (backend.SeasonRewards().IsEnabled)
        Guard([&] { ClaimSeasonRewards(rewards); });
    application.Banker.OnPresentsGranted.Raise(rewards.OpenedChests, {.Source = Data::RewardSource::SeasonEnd});
    user.CurrentPlayer()->RankedMode->CurrentRankedSeasonId.clear(); // The player can now enter the next season.
    return rewards;
}

// The saved positions belong to the last season in which the player opened the leaderboards. Positions from earlier
// seasons get no rewards now.
int RankedSeasonEndStateModel::GetLastGlobalPosition() const
{
    const auto& boards = user.CurrentPlayer()->RankedMode->ClassicRankedLeaderboard;
    return boards && boards->Global && boards->CurrentSeasonId == EndingSeasonId ? boards->Global->LastPosition : 0;
}

void RankedSeasonEndStateModel::ClaimSeasonRewards(SeasonRewards& rewards) const
{
    const BackendConfigs::RankedSeasonRewardsConfig& config = backend.SeasonRewards();
    const int position = GetLastGlobalPosition();
    if (const auto tier = GetPositionRewardConfig(config, position))
        rewards.RewardPosition = tier->LastEligiblePosition;

    for (const auto& unit : DrawRewardUnits(GetRewardsForRank(config, GetLastRank().rankGroupId, position)))
        OpenChests(unit, rewards);
}

void RankedSeasonEndStateModel::OpenChests(const Data::RankedLeaderboardRewardUnit& unit, SeasonRewards& rewards) const
{
    const Config::ChestCatalogEntry* chest = application.Catalogs.ChestsCatalog->GetByBackendId(unit.RewardId);
    if (!chest)
        return Report(std::make_exception_ptr(
            InvalidOperationException("The season's reward " + unit.RewardId + " is no chest.")));

    const ChestOpener opener(*user.CurrentPlayer(), application, application.Banker);
    // If one chest cannot be opened, the player still gets the others.
    for (int count = 0; count < unit.Amount; count++)
        Guard([&] { rewards.OpenedChests.push_back(OpenChest(opener, *chest)); });
    rewards.Chests.push_back(unit);
}

}
