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
        if (const auto* currencies = dynamic_cast<const GridRewardCurrencyPresent*>(present.get()))
            EnqueueRewards(player, currencies->Rewards); // ChestOpener has already added the rewards of chests.
    }
    UpdateBattlePassStatus(player, application, application.Banker);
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
    if (typeid(reward) != typeid(CurrencyBattlePassRewardData)) // Rewards of cards are of derived classes.
        return nullptr;

    return As<const CurrencyBattlePassRewardData>(&reward)->Currency.Get();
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
        Guard([&]
            { std::ranges::move(ClaimBattlePassReward(player, application, *reward), std::back_inserter(presents)); });
        reward->Claimed = true;
    }
    if (!presents.empty())
        application.Banker.OnPresentsGranted.Raise(
            presents, {RewardSource::BattlePass, BattlePassRewardAnalyticsCustomData{pass->HasPremium}});
    // The points for reaching the last tier the first time are taken, too, so that the player can reach it again.
    if (pass->AmountOfRanks() > 0 && CurrentTier(pass, points) == pass->AmountOfRanks())
        PurchaseAndResetLastTier(player, application, GetRepeatsAvailable(*pass, points) + 1);
    return presents;
}

void PurchaseAndResetLastTier(PlayerUserData& player, const ApplicationContext& application, int times)
{
    const BattlePassData& pass = *player.BattlePass;
    if (!application.Banker.TryTakeCurrency(
            {application.Catalogs.CurrenciesCatalog->battlePointsCurrency, times * pass.AmountPerRank}))
        throw NotImplementedException(
            "Trying to reset last reward but not enough battle points, which should be impossible");

    const auto makeClaimable = [](const Ref<BattlePassRewardData>& reward)
    {
        if (reward)
            reward->Claimed = false;
    };
    makeClaimable(pass.FreeRewards.back());
    makeClaimable(pass.PremiumRewards.back());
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
