#include "Tovrask.Bravadon.Logic/BattlePass/BattlePassStateModel.h"

#include "Tovrask.Bravadon.Config/BattlePass/BattlePassStateConfigs.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/BattlePass/BattlePassRules.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Data;

BattlePassStateModel::BattlePassStateModel(
    const UserContext& user, ApplicationContext& application, const Config::BattlePassStateConfig& config)
    : user(user), application(application), config(config)
{
    if (!Player().BattlePass)
        throw InvalidOperationException(
            "The Battle Pass state must only be accessible if the player has an active Battle Pass!");
}

const BattlePassData& BattlePassStateModel::BattlePass() const { return *Player().BattlePass; }

BattlePassProgressViewData BattlePassStateModel::Progress() const
{
    return GetBattlePassProgress(Player(), application);
}

Ref<BattlePassRewardData> BattlePassStateModel::GetReward(int milestone, bool isPremium) const
{
    return (isPremium ? BattlePass().PremiumRewards : BattlePass().FreeRewards)[milestone];
}

float BattlePassStateModel::GetProgressByMilestone(int milestone) const
{
    if (!IsNextImmediateTier(milestone))
        return HasMilestoneBeenReached(milestone) ? 1 : 0;

    const BattlePassProgressViewData progress = Progress();
    return static_cast<float>(progress.Points) / static_cast<float>(progress.Requirement);
}

int BattlePassStateModel::GetEarliestUnclaimedMilestoneIndex() const
{
    int milestone = 0;
    while (HasMilestoneBeenReached(milestone) && !CanClaim(milestone, /*isPremium=*/false) &&
           !CanClaim(milestone, /*isPremium=*/true))
        ++milestone;
    return milestone; // If there is nothing to claim, this is the next tier to reach.
}

std::vector<Ref<BattlePassRewardData>> BattlePassStateModel::GetAllUnclaimedRewards() const
{
    return Logic::GetAllUnclaimedRewards(&BattlePass(), GetBattlePoints(Player(), application));
}

bool BattlePassStateModel::ShouldShowBattlePassCatchUpBanner() const
{
    return !HasPremium() && IsCatchUpActive(Player(), application);
}

bool BattlePassStateModel::CanClaim(int milestone, bool isPremium) const
{
    const Ref<BattlePassRewardData> reward = GetReward(milestone, isPremium);
    return reward && !reward->Claimed && HasMilestoneBeenReached(milestone) && (!isPremium || HasPremium());
}

std::string BattlePassStateModel::GetInfoText(const ClaimRewardData& claim) const
{
    const Localizer& localizer = Localizer::Instance();
    if (claim.IsRewardPremium && !HasPremium())
        return localizer.GetText("battle_pass.chest_popup_purchase_pass");
    return localizer.GetText(IsNextImmediateTier(claim.MilestoneIndex) ? "battle_pass.chest_popup_info"
                                                                       : "battle_pass.chest_popup_complete_tiers");
}

GrantedPresents BattlePassStateModel::Claim(const ClaimRewardData& claim)
{
    const int milestone = claim.MilestoneIndex;
    if (!CanClaim(milestone, claim.IsRewardPremium))
        return {};

    BattlePassRewardData& reward = *GetReward(milestone, claim.IsRewardPremium);
    GrantedPresents presents = ClaimBattlePassReward(Player(), application, reward);
    // The player can repeat the last tier if it gives currencies. The tier starts again after its last claim.
    const bool isRepeatable = IsLastMilestone(milestone) && TryGetPlainCurrency(reward);
    const bool canClaimOtherReward = CanClaim(milestone, !claim.IsRewardPremium);
    if (isRepeatable && !canClaimOtherReward)
        PurchaseAndResetLastTier(Player(), application);
    return presents;
}

CurrencyData BattlePassStateModel::GetUnlockPriceCurrencyData() const
{
    return {config.premiumCurrencyCatalogEntry, BattlePass().PremiumUnlockTierPrice};
}

bool BattlePassStateModel::TryBuyNextTier()
{
    if (!application.Banker.TryTakeCurrency({config.premiumCurrencyCatalogEntry, BattlePass().PremiumUnlockTierPrice}))
        return false;

    // Battle points are the currency that quests give.
    const Config::CurrencyCatalogEntry* battlePoints = config.questRewardCurrencyCatalogEntry;
    application.Banker.GiveCurrency({battlePoints, BattlePass().AmountPerRank});
    return true;
}

PlayerUserData& BattlePassStateModel::Player() const { return *user.CurrentPlayer(); }

}
