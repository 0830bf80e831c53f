#include "Tovrask.Bravadon.Logic/BattlePass/BattlePassGenerator.h"

#include "Tovrask.Bravadon.BackendConfigs/BattlePass/BattlePassValues.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Data/BattlePass/BattlePassData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Statistics/StatisticsData.h"
#include "Tovrask.Bravadon.Logic/BackendConfigs/InitializationConfigRules.h"
#include "Tovrask.Bravadon.Logic/BattlePass/BattlePassConfigs.h"
#include "Tovrask.Bravadon.Logic/BattlePass/BattlePassRules.h"
#include "Tovrask.Bravadon.Logic/Characters/MissingDuplicates.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"
#include "Tovrask.Bravadon.Logic/Currencies/IBanker.h"
#include "Tovrask.Bravadon.Logic/GuardOnce.h"
#include "Tovrask.Bravadon.Logic/Rewards/BackendRewardProvider.h"

namespace Tovrask::Bravadon::Logic
{

using namespace BackendConfigs;
using namespace Config;
using namespace Data;

namespace
{

constexpr int DefaultPassStartHour = 9;
constexpr const char* DefaultPassId = "default_";
constexpr size_t LengthUpToMonth = std::string_view("default_2030-01").size();

// Each pass by itself: one that cannot be read costs no other.
Ref<BattlePassData> TryRead(const Ref<BattlePassValues>& values, const BackendRewardProvider& rewards)
{
    Ref<BattlePassData> pass;
    GuardOnce([&] { pass = BattlePassConfigs({values}).GetBattlePassById(values->Id, rewards); });
    return pass;
}

Ref<BattlePassData> TryChoosePass(const ApplicationConfigurations& configurations, const BackendRewardProvider& rewards)
{
    for (const Ref<BattlePassValues>& values : configurations.BattlePassConfigs())
        if (const Ref<BattlePassData> pass = TryRead(values, rewards); CanActivateBattlePass(pass.Get()))
            return pass;

    for (const Ref<BattlePassValues>& values : configurations.DefaultBattlePass())
    {
        const Ref<BattlePassData> pass = values->Id == "default" ? TryRead(values, rewards) : nullptr;
        if (!pass)
            continue;

        const DateTime now = DateTime::UtcNow();
        pass->Id = DefaultPassId + now.ToText("O");
        pass->StartTime = now.Date().AddDays(1 - now.Day()).AddHours(DefaultPassStartHour);
        pass->EndTime = pass->StartTime->AddMonths(1);
        return pass;
    }
    return nullptr;
}

List<int> GetClaimed(const List<Ref<BattlePassRewardData>>& rewards)
{
    List<int> claimed;
    for (int index = 0; index < std::ssize(rewards); ++index)
    {
        if (rewards[index] && rewards[index]->Claimed)
            claimed.Add(index);
    }
    return claimed;
}

void SetClaimed(const List<Ref<BattlePassRewardData>>& rewards, const List<int>& claimed)
{
    for (const int index : claimed)
    {
        if (index < std::ssize(rewards) && rewards[index])
            rewards[index]->Claimed = true;
    }
}

Ref<BattlePassProgressData> GetProgress(const BattlePassData& pass, int points)
{
    const auto progress = New<BattlePassProgressData>();
    progress->StartTime = pass.StartTime;
    progress->Points = points;
    progress->ClaimedFreeRewards = GetClaimed(pass.FreeRewards);
    progress->ClaimedPremiumRewards = GetClaimed(pass.PremiumRewards);
    return progress;
}

// Each default pass has its own id, which begins with its month.
std::string_view GetSeason(std::string_view passId)
{
    return passId.starts_with(DefaultPassId) ? passId.substr(0, LengthUpToMonth) : passId;
}

// Paid for while the date lay ahead. Then it is for the season of the right date, and for its own.
bool IsPaidAhead(const IapStatisticData& purchase)
{
    const std::string now = DefaultPassId + DateTime::UtcNow().ToText("yyyy-MM");
    return purchase.Goods.size() == 1 && (*purchase.Goods.begin()).key.starts_with(DefaultPassId) &&
           GetSeason((*purchase.Goods.begin()).key) > now;
}

}

void TryActivateNewBattlePass(PlayerUserData& player, const ApplicationContext& application, IBanker& banker)
{
    if (player.BattlePass)
        return;

    BackendRewardProvider rewards(player, application.Catalogs);
    rewards.IsWanted = [&](const auto& character) { return NeedsCards(player, application, character); };
    player.BattlePass = TryChoosePass(application.Configurations, rewards);
    if (player.BattlePass)
        UnlockPaidPremium(player);
    if (player.BattlePass && player.BattlePass->IsFirstTierFree)
        banker.GiveCurrency(
            {application.Catalogs.CurrenciesCatalog->battlePointsCurrency, player.BattlePass->AmountPerRank});
}

void UnlockPaidPremium(PlayerUserData& player)
{
    BattlePassData& pass = *player.BattlePass;
    for (const Ref<IapStatisticData>& purchase : player.Statistics->IapStatistics->IapPurchases)
    {
        if (IsPaidAhead(*purchase) && !HasExpired(&pass)) // One that has ended is not of the right date.
            purchase->Goods[pass.Id] = 1;
        for (const auto& [id, amount] : purchase->Goods)
            pass.HasPremium |= GetSeason(id) == GetSeason(pass.Id);
    }
}

bool CanActivateBattlePass(const BattlePassData* battlePass) { return IsValid(battlePass) && IsActive(battlePass); }

void UpdateBattlePassStatus(PlayerUserData& player, const ApplicationContext& application, IBanker& banker)
{
    const CurrencyCatalogEntry& points = Need(application.Catalogs.CurrenciesCatalog->battlePointsCurrency);
    const Ref<BattlePassData> ended = player.BattlePass;
    const int balance = GetCurrencyBalance(player, points.id);
    if (!GetAllUnclaimedRewards(ended.Get(), balance).empty() || !TryRemoveExpiredBattlePass(player, points))
        return;

    TryActivateNewBattlePass(player, application, banker);
    if (!ended || !player.BattlePass)
        return;

    BattlePassData& pass = *player.BattlePass;
    pass.FormerSeason = GetProgress(*ended, balance);
    const Ref<BattlePassProgressData>& before = ended->FormerSeason;
    if (!before || !before->StartTime || before->StartTime != pass.StartTime)
        return;

    SetClaimed(pass.FreeRewards, before->ClaimedFreeRewards);
    SetClaimed(pass.PremiumRewards, before->ClaimedPremiumRewards);
    if (const int missing = before->Points - GetCurrencyBalance(player, points.id); missing > 0)
        banker.GiveCurrency({&points, missing});
}

}
