#include "Tovrask.Bravadon.Logic/Leagues/LeagueIntermediateMilestonesList.h"

#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/Rewards/BackendReward.h"
#include "Tovrask.Bravadon.Config/Catalogs/Lookup.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Data/Leagues/LeagueData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/GuardOnce.h"
#include "Tovrask.Bravadon.Logic/Rewards/BackendRewardProvider.h"

namespace Tovrask::Bravadon::Logic
{

using BackendConfigs::BackendRewardType;
using BackendConfigs::LeagueReward;
using Data::LeagueIntermediateRewardData;
using Data::LeaguesMapMilestoneType;
using League = LeagueIntermediateMilestonesList::League;
using Rewards = LeagueIntermediateMilestonesList::Rewards;

namespace
{

bool IsUnlockable(const LeagueReward& reward) { return reward.Reward->Type == BackendRewardType::Unlockable; }

bool IsCharacter(const LeagueReward& reward)
{
    return reward.Reward->Type == BackendRewardType::Hero || reward.Reward->Type == BackendRewardType::Champion;
}

bool IsAny(const LeagueReward&) { return true; }

// The provider is only needed for currencies and chests, which may be random.
LeagueIntermediateRewardData ToData(
    const League& league, const LeagueReward& reward, const BackendRewardProvider* provider)
{
    std::string id = reward.Reward->Id;
    auto type = LeaguesMapMilestoneType::Unlockable;
    if (IsCharacter(reward))
        type = LeaguesMapMilestoneType::CardUnlock;
    else if (!IsUnlockable(reward))
    {
        const Config::CatalogEntry& entry = Need(provider).GetReward(*reward.Reward);
        const bool isCurrency = dynamic_cast<const Config::CurrencyCatalogEntry*>(&entry) != nullptr;
        id = entry.id;
        type = isCurrency ? LeaguesMapMilestoneType::Currency : LeaguesMapMilestoneType::Chest;
    }
    return {
        .LeagueMapData = {.LeagueId = league.Id, .PrestigeAmountToUnlock = league.MinimumPrestigePoints},
        .RewardId = std::move(id),
        .RewardType = type,
        .CurrencyAmount = reward.Amount,
        .NormalizedValue = reward.NormalizedValue,
        .ProgressionAmount = reward.ProgressionAmount,
        .FlippedIcon = reward.FlippedIcon,
    };
}

// Without an id, returns the rewards of all leagues. Unknown currencies and chests are left out.
Rewards CollectRewards(const List<Ref<League>>& leagues, std::optional<std::string_view> leagueId,
    bool (*isWanted)(const LeagueReward&), const BackendRewardProvider* provider)
{
    Rewards rewards;
    for (const auto& league : leagues)
    {
        if (leagueId && league->Id != *leagueId)
            continue;
        for (const auto& reward : league->IntermediateRewards)
            if (isWanted(*reward))
                GuardOnce([&] { rewards.push_back(ToData(*league, *reward, provider)); });
    }
    return rewards;
}

}

Rewards LeagueIntermediateMilestonesList::GetIntermediateRewardsById(
    std::string_view leagueId, const BackendRewardProvider& rewardProvider) const
{
    return CollectRewards(leagues, leagueId, IsAny, &rewardProvider);
}

Rewards LeagueIntermediateMilestonesList::GetAllIntermediateRewards(const BackendRewardProvider& rewardProvider) const
{
    return CollectRewards(leagues, std::nullopt, IsAny, &rewardProvider);
}

Rewards LeagueIntermediateMilestonesList::GetAllCharactersMilestones(const BackendRewardProvider& rewardProvider) const
{
    return CollectRewards(leagues, std::nullopt, IsCharacter, &rewardProvider);
}

Rewards LeagueIntermediateMilestonesList::GetAllUnlockablesById(std::string_view leagueId) const
{
    return CollectRewards(leagues, leagueId, IsUnlockable, nullptr);
}

Rewards LeagueIntermediateMilestonesList::GetAllUnlockables() const
{
    return CollectRewards(leagues, std::nullopt, IsUnlockable, nullptr);
}

bool LeagueIntermediateMilestonesList::IsMilestoneReached(
    int currentPrestigePoints, const List<std::string>& unlockedLeagues, std::string_view unlockableId) const
{
    return std::ranges::any_of(leagues,
        [&](const Ref<League>& league)
        {
            return unlockedLeagues.Contains(league->Id) &&
                   std::ranges::any_of(league->IntermediateRewards,
                       [&](const Ref<LeagueReward>& reward) {
                           return reward->Reward->Id == unlockableId &&
                                  reward->ProgressionAmount <= currentPrestigePoints;
                       });
        });
}

int LeagueIntermediateMilestonesList::FindPointsRequiredById(std::string_view unlockableId) const
{
    for (const auto& league : leagues)
        for (const auto& reward : league->IntermediateRewards)
            if (reward->Reward->Id == unlockableId)
                return reward->ProgressionAmount;
    return -1; // No league has this unlockable.
}

int LeagueIntermediateMilestonesList::GetArmySize(int64_t prestigePoints) const
{
    int size = 0;
    for (const auto& league : leagues)
    {
        for (const auto& reward : league->IntermediateRewards)
        {
            const bool isReached = reward->ProgressionAmount <= prestigePoints;
            if (isReached && IsUnlockable(*reward) && LeagueIntermediateRewardData::IsArmySize(reward->Reward->Id))
                size = std::max(size, reward->Amount);
        }
    }
    return size;
}

const League& LeagueIntermediateMilestonesList::GetLeague(std::string_view leagueId) const
{
    const League* found =
        Config::Lookup::FirstOrNull(leagues, [=](const League& league) { return league.Id == leagueId; });
    if (!found)
        throw ArgumentException("Cannot find league [" + std::string(leagueId) + "] prestige requirements", "leagueId");

    return *found;
}

std::pair<int, int> LeagueIntermediateMilestonesList::GetLeaguePrestigeRange(std::string_view leagueId) const
{
    const League& league = GetLeague(leagueId);
    return {league.MinimumPrestigePoints, league.MaximumPrestigePoints};
}

std::pair<int, int> LeagueIntermediateMilestonesList::GetCurrentProgressionRange(
    const Data::PlayerUserData& player) const
{
    const auto [minimum, maximum] = GetLeaguePrestigeRange(player.League->ActiveLeagueId);
    return {minimum, maximum + 1};
}

LeagueIntermediateMilestonesList::LeagueIntermediateMilestonesList(const ApplicationConfigurations& configurations)
    : leagues(configurations.Get(&BackendConfigs::CdnItemConfigs::LeagueIntermediateMilestonesList))
{
}

bool LeagueIntermediateMilestonesList::HasLeague(std::string_view leagueId) const
{
    return std::ranges::any_of(leagues, [&](const Ref<League>& league) { return league->Id == leagueId; });
}

int LeagueIntermediateMilestonesList::GetPrestigePointsToUnlockLeague(std::string_view leagueId) const
{
    return GetLeague(leagueId).MinimumPrestigePoints;
}

int LeagueIntermediateMilestonesList::GetMaxPrestigePointsAmount() const
{
    if (leagues.empty())
        throw InvalidOperationException("There are no leagues.");

    int points = INT32_MIN;
    for (const auto& league : leagues)
        points = std::max(points, league->MaximumPrestigePoints);
    return points;
}

}
