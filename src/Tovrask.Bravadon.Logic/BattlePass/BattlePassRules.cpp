#include "Tovrask.Bravadon.Logic/BattlePass/BattlePassRules.h"

#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Data/BattlePass/BattlePassData.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/Resetters/ResetCalculators.h"

#include <tuple>

namespace Tovrask::Bravadon::Logic
{

namespace
{

using Reward = Ref<Data::BattlePassRewardData>;
using RewardsByTier = std::vector<std::pair<int, Reward>>;

template<class Kind>
bool Is(const Reward& reward)
{
    return dynamic_cast<const Kind*>(reward.Get()) != nullptr;
}

auto OrderOf(const Reward& reward)
{
    return std::tuple(Is<Data::ChestBattlePassRewardData>(reward), Is<Data::HeroBattlePassRewardData>(reward),
        Is<Data::ChampionBattlePassRewardData>(reward), Is<Data::CurrencyBattlePassRewardData>(reward));
}

void AddReachedRewards(RewardsByTier& rewards, const List<Reward>& track, int reachedTier)
{
    const int lastTier = std::min(reachedTier, static_cast<int>(track.size()));
    for (int tier = 1; tier <= lastTier; ++tier)
    {
        const Reward& reward = track[tier - 1];
        if (reward) // Some tiers have no reward in this track.
            rewards.emplace_back(tier, reward);
    }
}

}

int CurrentTier(const Data::BattlePassData* battlePass, int points)
{
    if (!battlePass || battlePass->AmountPerRank <= 0)
        return 0;

    return std::clamp(points / battlePass->AmountPerRank, 0, static_cast<int>(battlePass->FreeRewards.size()));
}

int GetBattlePassTier(const Data::PlayerUserData& player, const Config::CurrencyCatalogEntry& battlePoints)
{
    return CurrentTier(player.BattlePass.Get(), player.Currencies.At(battlePoints.id)->Balance);
}

int GetRepeatsAvailable(const Data::BattlePassData& battlePass, int points)
{
    if (battlePass.AmountPerRank <= 0)
        return 0;

    return std::max(0, points / battlePass.AmountPerRank - battlePass.AmountOfRanks());
}

bool HasUnclaimedRewards(const Data::BattlePassData* battlePass, int points)
{
    const bool isBeyondLastTier =
        battlePass && points > int64_t{battlePass->AmountPerRank} * battlePass->AmountOfRanks();
    if (!isBeyondLastTier)
        return !GetAllUnclaimedRewards(battlePass, points).empty();

    // The player can reach the last tier again and again, and gets its rewards each time.
    const bool hasFreeReward = !battlePass->FreeRewards.empty() && battlePass->FreeRewards.back();
    return hasFreeReward || battlePass->HasPremium;
}

std::vector<Reward> GetAllUnclaimedRewards(const Data::BattlePassData* battlePass, int points)
{
    if (!battlePass)
        return {};

    std::vector<Reward> rewards;
    const auto addLast = [&](const List<Reward>& track)
    {
        if (!track.empty() && track.back())
            rewards.push_back(track.back());
    };
    // The player can reach the last tier several times and gets its rewards each time.
    for (int repeats = GetRepeatsAvailable(*battlePass, points); repeats > 0; --repeats)
    {
        addLast(battlePass->FreeRewards);
        if (battlePass->HasPremium)
            addLast(battlePass->PremiumRewards);
    }
    for (const auto& [tier, reward] : GetRewardsByTier(battlePass, points))
        if (!reward->Claimed)
            rewards.push_back(reward);
    std::ranges::stable_sort(rewards, {}, OrderOf);
    return rewards;
}

RewardsByTier GetRewardsByTier(const Data::BattlePassData* battlePass, int points)
{
    RewardsByTier rewards;
    if (!battlePass)
        return rewards;

    const int tier = CurrentTier(battlePass, points);
    AddReachedRewards(rewards, battlePass->FreeRewards, tier);
    if (battlePass->HasPremium)
        AddReachedRewards(rewards, battlePass->PremiumRewards, tier);
    std::ranges::stable_sort(rewards, {}, [](const auto& entry) { return OrderOf(entry.second); });
    return rewards;
}

float GetBattlePassQuestPointsMultiplier(const Data::BattlePassData& battlePass)
{
    return battlePass.PremiumQuestPointsMultiplier == 0 ? 2 : battlePass.PremiumQuestPointsMultiplier;
}

int GetBattlePassValue(const Data::BattlePassData& battlePass)
{
    return battlePass.ValueBattlePassText == 0 ? 10 : battlePass.ValueBattlePassText;
}

bool IsInLatePurchaseWindow(const Data::BattlePassData& battlePass)
{
    const TimeSpan window = TimeSpan::FromDays(Data::BattlePassData::LatePurchaseDaysWindow);
    return battlePass.EndTime && *battlePass.EndTime - DateTime::UtcNow() < window;
}

bool IsPremiumForSale(const Data::BattlePassData& battlePass)
{
    return !battlePass.HasPremium && !HasExpired(&battlePass);
}

bool IsValid(const Data::BattlePassData* battlePass)
{
    // Each tier has a place in both lists, even if it lacks one of the rewards.
    if (!battlePass || battlePass->FreeRewards.size() != battlePass->PremiumRewards.size())
        return false;

    return !battlePass->StartTime || !battlePass->EndTime || *battlePass->StartTime < *battlePass->EndTime;
}

bool IsActive(const Data::BattlePassData* battlePass)
{
    const DateTime now = DateTime::UtcNow();
    return battlePass && battlePass->StartTime.value_or(now) <= now && battlePass->EndTime.value_or(now) >= now;
}

bool HasExpired(const Data::BattlePassData* battlePass)
{
    return !battlePass || (battlePass->EndTime && *battlePass->EndTime < DateTime::UtcNow()) ||
           HasBegunAtWrongDate(battlePass->StartTime);
}

bool TryRemoveExpiredBattlePass(Data::PlayerUserData& player, const Config::CurrencyCatalogEntry& battlePoints)
{
    if (!HasExpired(player.BattlePass.Get()))
        return false;

    Data::CurrencyValueData& points = *player.Currencies.At(battlePoints.id);
    points.Take(points.Balance); // The next pass starts without points.
    player.BattlePass = nullptr;
    return true;
}

}
