#include "Tovrask.Bravadon.Logic/Vault/VaultStateModel.h"

#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/Rewards/BackendReward.h"
#include "Tovrask.Bravadon.Config/Vault/VaultStateConfigs.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/Rewards/BackendRewardProvider.h"
#include "Tovrask.Bravadon.Logic/Vault/VaultInterest.h"
#include "Tovrask.Bravadon.Logic/Vault/VaultRules.h"
#include "Tovrask.Localization/Localizer.h"

#include <cmath>

namespace Tovrask::Bravadon::Logic
{

using BackendConfigs::BackendRewardType;
using Data::VaultInterestData;

VaultStateModel::VaultStateModel(
    const UserContext& user, const ApplicationContext& application, const Config::VaultStateConfig& looks)
    : user(user),
      application(application),
      config(application.Configurations.Get(&BackendConfigs::CdnItemConfigs::VaultConfig)),
      looks(looks)
{
    const Data::PlayerUserData& player = *user.CurrentPlayer();
    Data::VaultData& vault = *player.Vault;
    ComputeUnpaidInterest(vault, *config);
    Stored = *vault.StoredVaultInterest;
    lastShown = *vault.LastShownVaultProgress;
    progress = GetVaultProgress(Stored, player, application);
    lastShownProgress = GetVaultProgress(lastShown, player, application);

    const BackendRewardProvider rewards(player, application.Catalogs);
    for (const auto& milestone : config->Milestones)
    {
        const BackendRewardType type = milestone->Reward->Type;
        if (type != BackendRewardType::Chest && type != BackendRewardType::Currency)
            continue;

        const float position = static_cast<float>(milestone->Percentage) * 0.01f;
        VaultMilestoneDatas.push_back({position, milestone->Amount, &rewards.GetReward(*milestone->Reward),
            position <= lastShownProgress, position <= progress});
    }
    UpdateLastShown(vault);
    UpdateLastShownCurrencyBarVaultData(vault);
}

bool VaultStateModel::WasEmptied() const
{
    return GetTotal(*user.CurrentPlayer()->Vault->StoredVaultInterest) < GetTotal(Stored);
}

Data::VaultUnpaidInterestViewData VaultStateModel::GetCounters() const
{
    const Ref<VaultInterestData> reachable = GetReachableVaultLimits(*user.CurrentPlayer(), application);
    const auto makeCounter =
        [&](int VaultInterestData::*kind, const BackendConfigs::VaultCurrencyConfig& part, const std::string& key)
    {
        const bool canEverFill = (*reachable).*kind > 0 || Stored.*kind > 0;
        return Data::VaultEntryViewData{
            .MaxCurrencyAmount = canEverFill ? part.MaxAmount : 0, // A counter with the maximum 0 is hidden.
            .CurrentCurrencyAmount = lastShown.*kind,
            .CurrencyAmountChange = Stored.*kind - lastShown.*kind,
            .LocalizedTooltipText = Localizer::Instance().GetText(key, part.GainRatio, part.SpendRatio),
        };
    };
    return {
        .SoftCurrencyViewData =
            makeCounter(&VaultInterestData::SoftCurrency, *config->Coins, looks.softCurrencyExplanationTooltipKey),
        .PremiumCurrencyViewData =
            makeCounter(&VaultInterestData::PremiumCurrency, *config->Gems, looks.premiumCurrencyExplanationTooltipKey),
        .HeroDuplicatesViewData =
            makeCounter(&VaultInterestData::HeroDuplicates, *config->Vizodiz, looks.heroesExplanationTooltipKey),
        .ChampionDuplicatesViewData = makeCounter(
            &VaultInterestData::ChampionDuplicates, *config->Champions, looks.championsExplanationTooltipKey),
    };
}

AssetReference VaultStateModel::GetGoldPile() const
{
    // A missing milestone is never reached.
    const auto threshold = [this](size_t index)
    { return index < VaultMilestoneDatas.size() ? VaultMilestoneDatas[index].ProgressbarPosition : INFINITY; };
    if (progress >= threshold(2))
        return looks.goldPileLarge;
    if (progress >= threshold(1))
        return looks.goldPileMedium;
    // An empty vault has no gold pile, even if the first milestone is at 0 %.
    return progress > threshold(0) ? looks.goldPileSmall : AssetReference();
}

std::string VaultStateModel::GetFillText(float fill) const { return FormatFill(fill, looks.vaultPercentageFillKey); }

std::string VaultStateModel::GetFillExplanation() const { return FormatFill(progress, "vault.fill_explanation"); }

std::string VaultStateModel::FormatFill(float fill, const std::string& percentageKey) const
{
    const Localizer& localizer = Localizer::Instance();
    return fill >= 1 ? localizer.GetText(looks.vaultFullKey)
                     : localizer.GetText(percentageKey, ToInt32(std::floor(fill * 100)));
}

std::string VaultStateModel::GetDescription(const Data::VaultMilestoneData& milestone) const
{
    const Localizer& localizer = Localizer::Instance();
    const bool isAlwaysReached = milestone.ProgressbarPosition <= 0;
    if (isAlwaysReached)
        return localizer.GetText(looks.vaultGemsMilestoneTooltipText); // This text names no percentage.

    return localizer.GetText(
        looks.vaultGenericMilestoneTooltipText, ToInt32(std::round(milestone.ProgressbarPosition * 100)));
}

}
