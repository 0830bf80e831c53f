#include "Tovrask.Bravadon.Logic/GuildSeason/GuildRewardsStateModel.h"

#include "Base/Format.h"
#include "Tovrask.Bravadon.BackendConfigs/Rewards/BackendReward.h"
#include "Tovrask.Bravadon.Config/Chests/ChestsCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Data/Guilds/GuildsData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Rewards/GridRewardPresent.h"
#include "Tovrask.Bravadon.Data/Rewards/HubReward.h"
#include "Tovrask.Bravadon.Data/Social/SocialData.h"
#include "Tovrask.Bravadon.Logic/Chests/ChestOpener.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"
#include "Tovrask.Bravadon.Logic/GuildSeason/WeekNumber.h"
#include "Tovrask.Bravadon.Logic/Guilds/GuildsHandler.h"
#include "Tovrask.Bravadon.Logic/Rewards/BackendRewardProvider.h"
#include "Tovrask.Bravadon.Logic/Rewards/PresentGranting.h"
#include "Tovrask.Bravadon.Logic/Rewards/RewardAmount.h"
#include "Tovrask.Bravadon.Logic/Rewards/RewardClaiming.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Logic
{

namespace
{

constexpr const char* UnlistedPlace = "500+"; // for a guild that is not on the leaderboard

const Networking::GuildsLeaderboard& NeedLeaderboard(const Networking::GuildsLeaderboard* leaderboard)
{
    if (!leaderboard)
        throw ArgumentException("Leaderboard is null!");
    return *leaderboard;
}

std::shared_ptr<Data::GridRewardPresent> OpenChest(const Config::ChestCatalogEntry& chest, const ChestOpener& opener)
{
    const auto present = std::make_shared<Data::GridRewardChestPresent>();
    present->Chest = &chest;
    present->Rewards = opener.OpenChest(chest); // also gives the rewards to the player
    return present;
}

std::shared_ptr<Data::GridRewardPresent> GiveCurrency(const Config::CurrencyCatalogEntry& currency, int amount,
    Data::PlayerUserData& player, const ApplicationContext& application)
{
    const auto present = std::make_shared<Data::GridRewardCurrencyPresent>();
    present->Rewards = {New<Data::CurrencyData>(&currency, amount)};
    GrantWhatIsOwed({present}, player, application);
    EnqueueRewards(player, present->Rewards); // The next hub screen then shows an animation of the reward.
    return present;
}

}

bool GuildRewardsStateModel::TryMarkAsGranted(const Data::GuildSeasonWeekIndexData& week, bool isSeason)
{
    const std::string period = std::to_string(week.Season) + (isSeason ? "" : "/" + std::to_string(week.Week));
    return std::exchange(user.CurrentPlayer()->Social->Guilds->LastRewardedPeriod, period) != period;
}

void GuildRewardsStateModel::ClaimRewards(const List<Ref<BackendConfigs::RewardAmountConfig>>& rewards, IBanker& banker)
{
    GridRewards.clear();
    for (const Ref<BackendConfigs::RewardAmountConfig>& reward : rewards)
        Guard([&] { ClaimReward(*reward, banker); }); // If one reward fails, the others are still granted.
}

void GuildRewardsStateModel::ClaimReward(const BackendConfigs::RewardAmountConfig& reward, IBanker& banker)
{
    Data::PlayerUserData& player = *user.CurrentPlayer();
    const Config::CatalogEntry* entry = BackendRewardProvider(player, application.Catalogs).TryGetReward(reward);
    const int amount = GetAmount(reward);
    if (const auto* chest = dynamic_cast<const Config::ChestCatalogEntry*>(entry))
    {
        const ChestOpener opener(player, application, banker);
        for (int opened = 0; opened < amount; ++opened)
            GridRewards.push_back(OpenChest(*chest, opener));
    }
    else if (const auto* currency = dynamic_cast<const Config::CurrencyCatalogEntry*>(entry))
    {
        GridRewards.push_back(GiveCurrency(*currency, amount, player, application));
    }
    else
    {
        throw NotSupportedException(
            Format("A guild pays chests and currencies, not {0} {1}.", NameOfValue(reward.Type), reward.Id));
    }
}

std::string GuildRewardsStateModel::GetTitle(int weekIndex, int weeksInSeason)
{
    return Localizer::Instance().GetText("guilds_week_ended.week_has_ended", WeekNumber(weekIndex), weeksInSeason);
}

std::string GuildRewardsStateModel::GetSeasonEndTitle()
{
    return Localizer::Instance().GetText("guilds_season_ended.season_complete");
}

std::string GuildRewardsStateModel::GetStanding(const Networking::GuildsLeaderboard* leaderboard) const
{
    const int place = NeedLeaderboard(leaderboard).ComputePlace(OwnGuild());
    return Localizer::Instance().GetText(
        "trophy_calculation.position_number", place > 0 ? std::to_string(place) : UnlistedPlace);
}

std::string GuildRewardsStateModel::GetSeasonCrownsScore(const Networking::GuildsLeaderboard* leaderboard) const
{
    return std::to_string(NeedLeaderboard(leaderboard).ComputeSeasonScore(OwnGuild()));
}

std::string GuildRewardsStateModel::GetWeeklySplitCrownsScore(const Networking::GuildsLeaderboard* leaderboard) const
{
    return std::to_string(NeedLeaderboard(leaderboard).ComputeWeeklySplitScore(OwnGuild()));
}

const Networking::GuildInfoBase* GuildRewardsStateModel::OwnGuild() const
{
    return guilds.GetGuild() ? guilds.GetGuild()->BaseInfo.Get() : nullptr;
}

}
