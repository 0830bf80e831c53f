#pragma once

#include "Tovrask.AssetBundles/AssetReference.h"
#include "Tovrask.Bravadon.Config/States/StateConfig.h"

namespace Tovrask::Bravadon::Config
{

struct IapCatalogEntry;

struct VaultPremiumPurchaseStateConfig : StateConfig
{
    std::string premiumValueLocalizationKey = "vault.multiplied_rewards";
    RECORD_TYPE
};

struct VaultStandardPurchaseStateConfig : StateConfig
{
    std::string premiumValueLocalizationKey = "vault.multiplied_rewards";
    std::string premiumPurchaseTitleKey = "vault.standard_premium_subtext";
    RECORD_TYPE
};

struct VaultStateConfig : StateConfig
{
    std::string premiumValueLocalizationKey;
    std::string championsExplanationTooltipKey;
    std::string heroesExplanationTooltipKey;
    std::string softCurrencyExplanationTooltipKey;
    std::string premiumCurrencyExplanationTooltipKey;
    std::string vaultGenericExplanationTooltipKey;
    std::string vaultPercentageFillKey;
    std::string vaultFullKey;
    std::string vaultGemsMilestoneTooltipText;
    std::string vaultGenericMilestoneTooltipText;
    const IapCatalogEntry* premiumIapCatalogEntry = nullptr;
    const IapCatalogEntry* standardIapCatalogEntry = nullptr;
    AssetReference goldPileSmall;
    AssetReference goldPileMedium;
    AssetReference goldPileLarge;
    RECORD_TYPE
};

}
