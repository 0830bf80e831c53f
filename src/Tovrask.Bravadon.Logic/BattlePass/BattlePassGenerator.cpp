#include "Tovrask.Bravadon.Logic/BattlePass/BattlePassGenerator.h"

#include "Tovrask.Bravadon.BackendConfigs/BattlePass/BattlePassValues.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Data/BattlePass/BattlePassData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/BattlePass/BattlePassConfigs.h"
#include "Tovrask.Bravadon.Logic/BattlePass/BattlePassRules.h"
#include "Tovrask.Bravadon.Logic/Characters/MissingDuplicates.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"
#include "Tovrask.Bravadon.Logic/Currencies/IBanker.h"
#include "Tovrask.Bravadon.Logic/GuardOnce.h"
#include "Tovrask.Bravadon.Logic/Resetters/ResetCalculators.h"
#include "Tovrask.Bravadon.Logic/Rewards/BackendRewardProvider.h"

namespace Tovrask::Bravadon::Logic
{

using namespace BackendConfigs;
using namespace Config;
using namespace Data;

namespace
{

constexpr int DefaultPassStartHour = 9;

// Reads each pass by itself, so that an invalid pass does not affect the others.
Ref<BattlePassData> TryRead(const Ref<BattlePassValues>& values, const BackendRewardProvider& rewards)
{
    Ref<BattlePassData> pass;
    GuardOnce([&] { pass = BattlePassConfigs({values}).GetBattlePassById(values->Id, rewards); });
    return pass;
}

// Returns the authored pass with the dates of this month.
Ref<BattlePassData> TryMakeDefaultPass(
    const ApplicationConfigurations& configurations, const BackendRewardProvider& rewards)
{
    for (const Ref<BattlePassValues>& values : configurations.DefaultBattlePass())
    {
        const Ref<BattlePassData> pass = values->Id == "default" ? TryRead(values, rewards) : nullptr;
        if (!pass)
            continue;

        // On the first day of a month, the start may be later today. The player gets the pass anyway, but IsActive
        // returns false until then.
        const DateTime now = DateTime::UtcNow();
        const DateTime firstDayOfMonth = now.Date().AddDays(1 - now.Day());
        pass->Id = "default_" + now.ToText("O");
        pass->StartTime = firstDayOfMonth.AddHours(DefaultPassStartHour);
        pass->EndTime = pass->StartTime->AddMonths(1);
        return pass;
    }
    return nullptr;
}

Ref<BattlePassData> TryChoosePass(const ApplicationConfigurations& configurations, const BackendRewardProvider& rewards)
{
    for (const Ref<BattlePassValues>& values : configurations.BattlePassConfigs())
    {
        const Ref<BattlePassData> pass = TryRead(values, rewards);
        if (CanActivateBattlePass(pass.Get()))
            return pass;
    }
    return TryMakeDefaultPass(configurations, rewards);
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

// The premium pass is active if the player has already bought it for this season. A premium pass of the ended season is
// kept if that season began at a wrong date, or if the new season is the same season with other dates.
void TakeOverPremium(const BattlePassData& ended, BattlePassData& pass)
{
    pass.PremiumSeasons = ended.PremiumSeasons;
    if (ended.HasPremium && ended.StartTime)
        pass.PremiumSeasons.Add(*ended.StartTime);
    const bool isBought = pass.StartTime && pass.PremiumSeasons.Remove(*pass.StartTime);
    const bool isSameSeason = ended.Id == pass.Id && pass.StartTime < ended.EndTime; // Later seasons can reuse an id.
    pass.HasPremium = isBought || (ended.HasPremium && (HasBegunAtWrongDate(ended.StartTime) || isSameSeason));
}

void RestoreProgress(
    PlayerUserData& player, const BattlePassProgressData& progress, const CurrencyCatalogEntry& points, IBanker& banker)
{
    SetClaimed(player.BattlePass->FreeRewards, progress.ClaimedFreeRewards);
    SetClaimed(player.BattlePass->PremiumRewards, progress.ClaimedPremiumRewards);
    const int missing = progress.Points - GetCurrencyBalance(player, points.id);
    if (missing > 0)
        banker.GiveCurrency({&points, missing});
}

}

void TryActivateNewBattlePass(PlayerUserData& player, const ApplicationContext& application, IBanker& banker)
{
    if (player.BattlePass)
        return;

    BackendRewardProvider rewards(player, application.Catalogs);
    rewards.IsWanted = [&](const auto& character) { return NeedsCards(player, application, character); };
    player.BattlePass = TryChoosePass(application.Configurations, rewards);
    if (player.BattlePass && player.BattlePass->IsFirstTierFree)
        banker.GiveCurrency(
            {application.Catalogs.CurrenciesCatalog->battlePointsCurrency, player.BattlePass->AmountPerRank});
}

bool CanActivateBattlePass(const BattlePassData* battlePass) { return IsValid(battlePass) && IsActive(battlePass); }

void UpdateBattlePassStatus(PlayerUserData& player, const ApplicationContext& application, IBanker& banker)
{
    const CurrencyCatalogEntry& points = Need(application.Catalogs.CurrenciesCatalog->battlePointsCurrency);
    const Ref<BattlePassData> ended = player.BattlePass;
    const int balance = GetCurrencyBalance(player, points.id);
    if (!GetAllUnclaimedRewards(ended.Get(), balance).empty())
        return; // The player can still claim these rewards.
    if (!TryRemoveExpiredBattlePass(player, points))
        return;

    TryActivateNewBattlePass(player, application, banker);
    if (!ended || !player.BattlePass)
        return;

    BattlePassData& pass = *player.BattlePass;
    TakeOverPremium(*ended, pass);
    pass.FormerSeason = GetProgress(*ended, balance);

    // If the ended season began only because of a wrong date, the season before it now continues with its progress.
    const Ref<BattlePassProgressData>& before = ended->FormerSeason;
    if (before && before->StartTime && before->StartTime == pass.StartTime)
        RestoreProgress(player, *before, points, banker);
}

}
