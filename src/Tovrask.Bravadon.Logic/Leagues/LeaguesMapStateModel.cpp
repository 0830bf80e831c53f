#include "Tovrask.Bravadon.Logic/Leagues/LeaguesMapStateModel.h"

#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Chests/ChestsCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Leagues/LeaguesCatalog.h"
#include "Tovrask.Bravadon.Config/Leagues/LeaguesStateConfigs.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Rewards/RewardType.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterUpgradePriceList.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"
#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"
#include "Tovrask.Bravadon.Logic/Leagues/LeagueRules.h"
#include "Tovrask.Bravadon.Logic/Profile/PlayerRules.h"
#include "Tovrask.Bravadon.Logic/Restore/UserStateHandler.h"
#include "Tovrask.Bravadon.Logic/Rewards/BackendRewardProvider.h"

#include <cmath>

namespace Tovrask::Bravadon::Logic
{

using BackendConfigs::CdnItemConfigs;
using Reward = LeaguesMapStateModel::Reward;

namespace
{

// Moves the calculated position of the hero's icon if the icon would cover a reward on the map.
float MoveResultOutOfRewardRadius(float result, float radius, float rewardPosition)
{
    if (std::abs(rewardPosition - result) >= radius)
        return result;
    return result < rewardPosition ? rewardPosition - radius : rewardPosition + radius;
}

}

float GetNormalizedLinearValueByProgressionRewards(
    int amount, int min, int max, std::span<const Reward> rewards, float radius)
{
    if (amount == 0)
        return 0;

    const Reward* previous = nullptr;
    const Reward* next = nullptr;
    for (const Reward& reward : rewards)
    {
        if (reward.NormalizedValue <= 0)
            continue;
        if (reward.ProgressionAmount < amount)
            previous = &reward;
        else if (!next)
            next = &reward;
    }
    const float low = previous ? previous->NormalizedValue : 0;
    const float high = next ? next->NormalizedValue : 1;
    const int from = previous ? previous->ProgressionAmount : min;
    const int to = next ? next->ProgressionAmount : max;

    // If the points are just enough for the next milestone, std::lerp returns exactly `high`. The hero is then moved
    // past the milestone, not before it.
    const float value = std::lerp(low, high, static_cast<float>(amount - from) / static_cast<float>(to - from));
    return MoveResultOutOfRewardRadius(MoveResultOutOfRewardRadius(value, radius, low), radius, high);
}

LeaguesMapStateModel::LeaguesMapStateModel(
    ApplicationContext& application, const UserContext& user, const Config::LeaguesMapStateConfig& config)
    : application(application),
      user(user),
      config(config),
      milestones(application.Configurations),
      rewards(milestones.GetAllIntermediateRewards(BackendRewardProvider(Player(), application.Catalogs)))
{
}

const Config::LeagueCatalogEntry& LeaguesMapStateModel::ActiveLeague() const
{
    return config.orderedLeagues->GetLeagueById(Player().League->ActiveLeagueId);
}

const Config::LeagueCatalogEntry* LeaguesMapStateModel::NextLeague(const League& league) const
{
    const League* next = config.orderedLeagues->GetLeagueByIndex(config.orderedLeagues->GetLeagueIndex(league.id) + 1);
    return next && milestones.HasLeague(next->id) ? next : nullptr;
}

int LeaguesMapStateModel::ProgressionAmount() const
{
    return GetCurrencyBalance(Player(), Need(ActiveLeague().progressionCurrency).id);
}

int LeaguesMapStateModel::GetAmountToUnlockLeague(const League& league) const
{
    return milestones.GetPrestigePointsToUnlockLeague(league.id);
}

bool LeaguesMapStateModel::IsLeagueUnlocked(const std::string& leagueId) const
{
    return Player().League->UnlockedLeagues.Contains(leagueId);
}

float LeaguesMapStateModel::GetNormalizedProgressionByLeague(const League& league, int amount) const
{
    const int start = GetAmountToUnlockLeague(league);
    const int end = GetAmountToLeaveLeague(league);
    if (amount >= end)
        return 1;
    if (amount <= start)
        return 0;

    return GetNormalizedLinearValueByProgressionRewards(
        amount, start, end, GetIntermediateRewardsById(league.id), config.minRadiusBetweenRewardAndHero);
}

float LeaguesMapStateModel::EnsureMinimalTravelDistanceForAnimation(float startPoint, float endPoint) const
{
    const float shortest = 2 * config.minRadiusBetweenRewardAndHero;
    return endPoint - startPoint >= shortest ? startPoint : std::clamp(endPoint - shortest, 0.f, 1.f);
}

// Leagues are unlocked one by one, so the player may already have enough points for the next league. The hero's icon
// stays in the active league.
bool LeaguesMapStateModel::ShouldShowHeroIconByLeague(const League& league) const { return &league == &ActiveLeague(); }

bool LeaguesMapStateModel::ShouldHideHeroIconOnEndByLeague(const League& league) const
{
    return ProgressionAmount() >= GetAmountToLeaveLeague(league);
}

bool LeaguesMapStateModel::CanUnlockNextLeague() const
{
    const League* next = NextLeague(ActiveLeague());
    return next && ProgressionAmount() >= GetAmountToUnlockLeague(*next);
}

void LeaguesMapStateModel::SwitchActiveLeagueToNext()
{
    const League* next = NextLeague(ActiveLeague());
    if (!next)
        throw InvalidOperationException(
            "NextLeagueEntry is null! Make sure to call CanUnlockNextLeague before trying to switch leagues!");

    UnlockLeague(
        Player(), *next, GetProgressionTables(application), /*setActive=*/true, /*showShopOfferNotification=*/true);
    SendPlayerUserDataToBackend();
}

void LeaguesMapStateModel::SendPlayerUserDataToBackend() const
{
    if (application.UserStateHandler)
        application.UserStateHandler->SendUserData();
}

std::vector<Reward> LeaguesMapStateModel::GetIntermediateRewardsById(std::string_view leagueId) const
{
    std::vector<Reward> ofLeague;
    std::ranges::copy_if(rewards, std::back_inserter(ofLeague),
        [=](const Reward& reward) { return reward.LeagueMapData.LeagueId == leagueId; });
    return ofLeague;
}

const Reward* LeaguesMapStateModel::GetFirstLockedIntermediateReward() const
{
    const int points = ProgressionAmount();
    const Reward* first = nullptr;
    for (const Reward& reward : rewards)
    {
        const bool isShown = reward.CurrencyAmount > 0; // The map does not show cards without an amount.
        const bool isAhead = reward.ProgressionAmount > points;
        if (isShown && isAhead && (!first || reward.ProgressionAmount < first->ProgressionAmount))
            first = &reward;
    }
    return first;
}

bool LeaguesMapStateModel::IsIntermediateRewardObtained(const Reward& reward) const
{
    return Player().League->ObtainedHashRewards.Contains(reward.ComputedHash);
}

bool LeaguesMapStateModel::IsMilestoneAlreadyUnlocked(const std::string& milestoneId) const
{
    return IsUnlockableUnlockedThroughPersistance(Player(), milestoneId);
}

// Called when the player taps a currency or a chest on the map. Returns false if the player has not reached the reward
// or already has it.
bool LeaguesMapStateModel::TryGiveReward(const Reward& reward)
{
    const bool isReached = ProgressionAmount() >= reward.ProgressionAmount;
    if (!isReached || IsIntermediateRewardObtained(reward))
        return false;

    if (const auto* currency = application.Catalogs.CurrenciesCatalog->GetEntry(reward.RewardId))
    {
        application.Banker.GiveCurrency({currency, reward.CurrencyAmount});
        OnCurrencyRewardClaimed.Raise(reward);
    }
    else if (const auto* chest = application.Catalogs.ChestsCatalog->GetEntry(reward.RewardId))
    {
        // The chest's screen marks the reward as obtained when it opens. If another screen opens instead, the player
        // can still take the chest later.
        OnChestReward.Raise(*chest, reward);
        return true;
    }
    ObtainReward(*Player().League, reward.ComputedHash);
    return true;
}

void LeaguesMapStateModel::SetUnlockableAsObtained(const Reward& reward)
{
    ObtainReward(*Player().League, reward.ComputedHash);
}

void LeaguesMapStateModel::CheckForUnobtainedUnlockablesAndAddThem()
{
    for (const Reward& reward : milestones.GetAllUnlockables())
        if (reward.ProgressionAmount <= ProgressionAmount())
            SetUnlockableAsObtained(reward);
}

Reward LeaguesMapStateModel::PopQueuedRewardToUnlock()
{
    if (queuedRewardToShowUnlock.empty())
        throw InvalidOperationException("Attempted to get queued reward to unlock, but there wasn't any.");

    Reward oldest = queuedRewardToShowUnlock.front();
    queuedRewardToShowUnlock.pop_front();
    return oldest;
}

Data::PlayerUserData& LeaguesMapStateModel::Player() const { return *user.CurrentPlayer(); }

int LeaguesMapStateModel::GetAmountToLeaveLeague(const League& league) const
{
    const League* next = NextLeague(league);
    return next ? GetAmountToUnlockLeague(*next) : INT32_MAX;
}

}
