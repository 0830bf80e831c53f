#include "Tovrask.Bravadon.Logic/BattlePass/BattlePassClaims.h"

#include "Tovrask.Bravadon.BackendConfigs/BattlePass/BattlePassCatchUpConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Chests/ChestsCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Data/BattlePass/BattlePassData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/BattlePass/BattlePassCatchUp.h"
#include "Tovrask.Bravadon.Logic/BattlePass/BattlePassGenerator.h"
#include "Tovrask.Bravadon.Logic/BattlePass/BattlePassRules.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"
#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"
#include "Tovrask.Bravadon.Logic/Rewards/PresentGranting.h"
#include "Tovrask.Bravadon.Logic/Rewards/RewardClaiming.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Data;

namespace
{

void FinishExpiredPass(PlayerUserData& player, const ApplicationContext& application)
{
    for (const auto& present : ClaimUnclaimedBattlePassRewards(player, application))
    {
        // The next hub screen shows the rewards of this queue. ChestOpener has already added the rewards of chests.
        if (const auto* currencies = dynamic_cast<const GridRewardCurrencyPresent*>(present.get()))
            EnqueueRewards(player, currencies->Rewards);
    }
    UpdateBattlePassStatus(player, application, application.Banker); // starts the next pass
}

}

int GetBattlePoints(const PlayerUserData& player, const ApplicationContext& application)
{
    return GetCurrencyBalance(player, Need(application.Catalogs.CurrenciesCatalog->battlePointsCurrency).id);
}

BattlePassProgressViewData GetBattlePassProgress(const PlayerUserData& player, const ApplicationContext& application)
{
    const BattlePassData* pass = player.BattlePass.Get();
    if (!pass || pass->AmountPerRank <= 0)
        return {};

    const int points = GetBattlePoints(player, application);
    return {
        .Rank = points / pass->AmountPerRank,
        .TotalRanks = pass->AmountOfRanks(),
        .Points = points % pass->AmountPerRank,
        .Requirement = pass->AmountPerRank,
        .HasPremium = pass->HasPremium,
        .HasRewardsToClaim = HasUnclaimedRewards(pass, points),
    };
}

bool IsCatchUpActive(const PlayerUserData& player, const ApplicationContext& application)
{
    return IsCatchUpActive(
        application.Configurations.Get(&BackendConfigs::CdnItemConfigs::BattlePassCatchUpConfig).Get(),
        player.BattlePass.Get());
}

const CurrencyData* TryGetPlainCurrency(const BattlePassRewardData& reward)
{
    const bool isForCards = dynamic_cast<const ChampionBattlePassRewardData*>(&reward) ||
                            dynamic_cast<const HeroBattlePassRewardData*>(&reward);
    const auto* currencyReward = dynamic_cast<const CurrencyBattlePassRewardData*>(&reward);
    return currencyReward && !isForCards ? currencyReward->Currency.Get() : nullptr;
}

GrantedPresents ClaimBattlePassReward(
    PlayerUserData& player, const ApplicationContext& application, BattlePassRewardData& reward)
{
    GrantedPresents presents;
    if (const auto* chests = dynamic_cast<const ChestBattlePassRewardData*>(&reward))
    {
        for (int i = 0; i < chests->ChestAmount; ++i)
        {
            const auto present = std::make_shared<GridRewardChestPresent>();
            present->Chest = chests->Chest;
            presents.push_back(present);
        }
    }
    else
    {
        const auto present = std::make_shared<GridRewardCurrencyPresent>();
        present->Rewards.Add(Clone(As<CurrencyBattlePassRewardData>(&reward)->Currency));
        presents.push_back(present);
    }
    GrantWhatIsOwed(presents, player, application);
    reward.Claimed = true;
    return presents;
}

// A reward that cannot be granted is skipped. The player still gets the other rewards and the next season.
GrantedPresents ClaimUnclaimedBattlePassRewards(PlayerUserData& player, const ApplicationContext& application)
{
    const BattlePassData* pass = player.BattlePass.Get();
    if (!pass)
        return {};

    const int points = GetBattlePoints(player, application);
    GrantedPresents presents;
    for (const Ref<BattlePassRewardData>& reward : GetAllUnclaimedRewards(pass, points))
    {
        Guard(
            [&]
            {
                const GrantedPresents granted = ClaimBattlePassReward(player, application, *reward);
                presents.insert(presents.end(), granted.begin(), granted.end());
            });
        reward->Claimed = true;
    }
    if (!presents.empty())
        application.Banker.OnPresentsGranted.Raise(
            presents, {RewardSource::BattlePass, BattlePassRewardAnalyticsCustomData{pass->HasPremium}});

    // The player can reach the last tier several times. All these rewards have now been given, so their points are
    // taken.
    if (pass->AmountOfRanks() > 0 && CurrentTier(pass, points) == pass->AmountOfRanks())
    {
        const int timesReached = 1 + GetRepeatsAvailable(*pass, points);
        PurchaseAndResetLastTier(player, application, timesReached);
    }
    return presents;
}

// The last tier can be reached again after its points are taken. Then its rewards can be claimed again, too.
void PurchaseAndResetLastTier(PlayerUserData& player, const ApplicationContext& application, int times)
{
    const BattlePassData& pass = *player.BattlePass;
    const Price price(application.Catalogs.CurrenciesCatalog->battlePointsCurrency, times * pass.AmountPerRank);
    if (!application.Banker.TryTakeCurrency(price))
        throw NotImplementedException(
            "Trying to reset last reward but not enough battle points, which should be impossible");

    const Ref<BattlePassRewardData>& freeReward = pass.FreeRewards.back();
    if (freeReward) // A tier can lack one of the rewards.
        freeReward->Claimed = false;
    const Ref<BattlePassRewardData>& premiumReward = pass.PremiumRewards.back();
    if (premiumReward)
        premiumReward->Claimed = false;
}

// If the player's pass has ended, this function first grants its unclaimed rewards and starts the next pass.
BattlePassData& GetRunningBattlePass(PlayerUserData& player, const ApplicationContext& application)
{
    if (player.BattlePass && HasExpired(player.BattlePass.Get()))
        FinishExpiredPass(player, application);
    TryActivateNewBattlePass(player, application, application.Banker);
    if (!player.BattlePass)
        throw NullReferenceException("currentPlayer.BattlePass cannot be null!");
    return *player.BattlePass;
}

}
