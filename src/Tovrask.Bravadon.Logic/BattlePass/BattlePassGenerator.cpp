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
        // The backend may have changed the rewards since the player claimed them.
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

void TakeOverPremium(const BattlePassData& ended, BattlePassData& pass)
{
    pass.PremiumSeasons = ended.PremiumSeasons;
    if (ended.HasPremium && ended.StartTime)
        pass.PremiumSeasons.Add(*ended.StartTime);
    const bool isAlreadyBought = pass.StartTime && pass.PremiumSeasons.Contains(*pass.StartTime);
    if (isAlreadyBought)
        pass.PremiumSeasons.Remove(*pass.StartTime); // The list contains only the player's other premium seasons.

    // A later season can reuse the id, so the dates must overlap, too. The backend can change the dates of a season.
    const bool isSameSeason = ended.Id == pass.Id && pass.StartTime < ended.EndTime;
    // The player keeps the premium pass in the same season, or if the ended season began only because of a wrong date.
    const bool isKept = ended.HasPremium && (isSameSeason || HasBegunAtWrongDate(ended.StartTime));
    pass.HasPremium = isAlreadyBought || isKept;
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

void TakeOverFromEndedPass(PlayerUserData& player, const BattlePassData& ended, int endedPoints,
    const CurrencyCatalogEntry& points, IBanker& banker)
{
    BattlePassData& pass = *player.BattlePass;
    TakeOverPremium(ended, pass);
    pass.FormerSeason = GetProgress(ended, endedPoints);

    // If the ended season began only because of a wrong date, the season before it now continues with its progress.
    const Ref<BattlePassProgressData>& seasonBefore = ended.FormerSeason;
    if (seasonBefore && seasonBefore->StartTime && seasonBefore->StartTime == pass.StartTime)
        RestoreProgress(player, *seasonBefore, points, banker);
}

}

void TryActivateNewBattlePass(PlayerUserData& player, const ApplicationContext& application, IBanker& banker)
{
    if (player.BattlePass)
        return;

    BackendRewardProvider rewards(player, application.Catalogs);
    rewards.IsWanted = [&](const auto& character) { return NeedsCards(player, application, character); };
    player.BattlePass = TryChoosePass(application.Configurations, rewards);
    if (player.BattlePass && player.BattlePass->IsFirstTierFree) // The player gets the points that one tier needs.
        banker.GiveCurrency(
            {application.Catalogs.CurrenciesCatalog->battlePointsCurrency, player.BattlePass->AmountPerRank});
}

bool CanActivateBattlePass(const BattlePassData* battlePass) { return IsValid(battlePass) && IsActive(battlePass); }

void UpdateBattlePassStatus(PlayerUserData& player, const ApplicationContext& application, IBanker& banker)
{
    const CurrencyCatalogEntry& points = Need(application.Catalogs.CurrenciesCatalog->battlePointsCurrency);
    const Ref<BattlePassData> oldPass = player.BattlePass;
    const int oldPoints = GetCurrencyBalance(player, points.id);
    if (!GetAllUnclaimedRewards(oldPass.Get(), oldPoints).empty())
        return; // The player can still claim these rewards.
    if (!TryRemoveExpiredBattlePass(player, points))
        return;

    TryActivateNewBattlePass(player, application, banker);
    if (oldPass && player.BattlePass)
        TakeOverFromEndedPass(player, *oldPass, oldPoints, points, banker);
}

}
