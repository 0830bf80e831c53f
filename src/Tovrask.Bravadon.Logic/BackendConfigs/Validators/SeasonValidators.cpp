#include "Base/Format.h"
#include "Tovrask.Bravadon.BackendConfigs/GuildSeason/GuildsSeasonConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/RankedMode/RankedSeasonRewardsConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Rewards/BackendReward.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/RankedMode/RanksCatalog.h"
#include "Tovrask.Bravadon.Logic/BackendConfigs/Validators/Validators.h"

namespace Tovrask::Bravadon::Logic::Validators
{

using namespace BackendConfigs;

namespace
{

constexpr const char* RewardName = "RewardAmountConfig";

std::vector<std::string> RankGroups(const Config::Catalogs& catalogs)
{
    std::vector<std::string> groups;
    for (const auto* rank : Need(catalogs.RanksCatalog).entries)
        if (std::ranges::find(groups, rank->rankGroupId) == groups.end())
            groups.push_back(rank->rankGroupId);
    return groups;
}

void ValidateAmount(const RewardAmountConfig& reward, ValidationResult& result, const Config::Catalogs& catalogs)
{
    Validate(static_cast<const BackendReward&>(reward), result, catalogs);
    result.Expect(reward.MinAmount >= 1, RewardName, "Min amount should never be less than 1.");
}

void ValidateOrder(const List<Ref<TierPositionRewardConfig>>& tiers, const char* name, const std::string& error,
    ValidationResult& result)
{
    int previous = 0;
    for (const auto& tier : tiers)
    {
        result.Expect(tier->LastEligiblePosition > previous, name, error);
        previous = tier->LastEligiblePosition;
    }
}

// There must be one or two rewards. All of them must be chests and have the filter `Exact`.
void ValidateRankedRewards(
    const List<Ref<RewardAmountConfig>>& rewards, ValidationResult& result, const Config::Catalogs& catalogs)
{
    if (rewards.empty())
        return result.AddValidationError(RewardName, "Reward should never be null or empty.");

    result.Expect(rewards.size() <= 2, RewardName,
        Format("We only support 2 different rewards. Rank group. There are {0} rewards.", rewards.size()));
    for (const auto& reward : rewards)
    {
        if (!reward)
        {
            result.AddValidationError(RewardName, "Reward config should never be null.");
            continue;
        }
        result.Expect(
            reward->Type == BackendRewardType::Chest, RewardName, "Season rewards only support chest types for now.");
        result.Expect(reward->Filter == BackendRewardFilter::Exact, RewardName,
            "Season reward should be an exact chest. Check if definition changed.");
        ValidateAmount(*reward, result, catalogs);
    }
}

// There must be one to three rewards. All of them must have the filter `Exact`, and must be chests or currencies.
void ValidateGuildRewards(
    const List<Ref<RewardAmountConfig>>& rewards, ValidationResult& result, const Config::Catalogs& catalogs)
{
    if (rewards.empty())
        return result.AddValidationError(RewardName, "Reward should never be null or empty.");

    result.Expect(rewards.size() <= 3, RewardName,
        Format("We only support 3 different rewards. There are {0} rewards.", rewards.size()));
    for (const auto& reward : rewards)
    {
        if (!reward)
            result.AddValidationError(RewardName, "Reward config should never be null.");
        else if (reward->Type != BackendRewardType::Currency && reward->Type != BackendRewardType::Chest)
            result.AddValidationError(
                RewardName, "Reward should be either chest or currency. Check if definition changed.");
        else
        {
            result.Expect(reward->Filter == BackendRewardFilter::Exact, RewardName,
                std::string(NameOfValue(reward->Type)) + " reward should be an exact. Check if definition changed.");
            ValidateAmount(*reward, result, catalogs);
        }
    }
}

void ValidateRankRewards(
    const List<Ref<TierRankRewardConfig>>& rewards, ValidationResult& result, const Config::Catalogs& catalogs)
{
    constexpr const char* Name = "RankedSeasonRewardsConfig";
    if (rewards.empty())
        return result.AddValidationError(Name, "Rank rewards should never be null or empty.");

    const auto groups = RankGroups(catalogs);
    result.Expect(groups.size() == rewards.size(), Name,
        "There should always be as many rewards as there are rank groups. 1 reward for each rank group.");
    for (const std::string& group : groups)
        result.Expect(std::ranges::any_of(rewards, [&](const auto& reward) { return reward->RankGroupId == group; }),
            Name, "Reward for rank group: " + group + " doesn't exist. There should be reward or every rank group.");
    for (const auto& reward : rewards)
        ValidateRankedRewards(reward->Rewards, result, catalogs);
    result.Expect(rewards[0]->RankGroupId == "Mythic", Name,
        "First rank reward should always be Mythic. First rank reward is:" + rewards[0]->RankGroupId);
}

void ValidateGuildSeasonTiers(const List<Ref<TierPositionRewardConfig>>& tiers,
    const std::vector<std::string>& rankGroups, ValidationResult& result)
{
    constexpr const char* Name = "GuildsSeasonRewardsConfig";
    int previous = 0;
    for (const auto& tier : tiers)
    {
        result.Expect(tier->LastEligiblePosition > previous, Name, "Season rewards must be in ascending order.");
        previous = tier->LastEligiblePosition;
        result.Expect(!tier->RewardTierGroupId.empty(), Name, "Reward tier group id should be defined.");
        result.Expect(std::ranges::find(rankGroups, tier->RewardTierGroupId) != rankGroups.end(), Name,
            "Reward tier group should be one from the catalogs.");
    }
}

}

void Validate(const RankedSeasonRewardsConfig* config, ValidationResult& result, const Config::Catalogs& catalogs)
{
    constexpr const char* Name = "RankedSeasonRewardsConfig";
    if (!config)
        return;

    ValidateRankRewards(config->RankRewards, result, catalogs);
    result.Expect(!config->PositionRewards.empty(), Name, "Position rewards should never be null or empty.");
    ValidateOrder(config->PositionRewards, Name, "Position rewards must be in ascending order.", result);
    for (const auto& tier : config->PositionRewards)
        ValidateRankedRewards(tier->Rewards, result, catalogs);
}

void Validate(const GuildsSeasonRewardsConfig* config, ValidationResult& result, const Config::Catalogs& catalogs)
{
    constexpr const char* Name = "GuildsSeasonRewardsConfig";
    if (!config)
        return;

    result.Expect(!config->WeeklyPositionRewards.empty(), Name, "Weekly rewards should never be null or empty.");
    for (const auto& week : config->WeeklyPositionRewards)
    {
        ValidateOrder(week->PositionRewards, Name, "Weekly rewards must be in ascending order.", result);
        for (const auto& tier : week->PositionRewards)
            ValidateGuildRewards(tier->Rewards, result, catalogs);
    }

    const std::vector<std::string> rankGroups = RankGroups(catalogs);
    result.Expect(!config->SeasonPositionRewards.empty(), Name, "Season rewards should never be null or empty.");
    for (const auto& season : config->SeasonPositionRewards)
    {
        ValidateGuildSeasonTiers(season->PositionRewards, rankGroups, result);
        for (const auto& tier : season->PositionRewards)
            ValidateGuildRewards(tier->Rewards, result, catalogs);
    }
}

}
