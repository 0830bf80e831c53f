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
    AssetReference infoTooltipUiView;
    AssetReference goldPileSmall;
    AssetReference goldPileMedium;
    AssetReference goldPileLarge;
    AssetReference blackDragonPrefab;
    AssetReference desertRangerPrefab;
    AssetReference empireKnightPrefab;
    AssetReference customRangerArrowPrefab;
    AssetReference championsDragonCustomMinionIdle1Loop;
    AssetReference championsDragonCustomMinionVaultAppear1;
    AssetReference championsDragonCustomMinionVaultDeath1;
    AssetReference championsDragonCustomMinionVaultHit1;
    AssetReference championsDragonCustomMinionVaultIdle1Loop;
    AssetReference championsDragonCustomMinionVictory1;
    AssetReference championsDragonCustomMinionVaultAttack1;
    AssetReference championsKnightCustomEmpireIdle1Loop;
    AssetReference championsKnightCustomEmpireVaultAttack1;
    AssetReference championsKnightCustomEmpireVaultShield1;
    AssetReference championsKnightEndVictory1;
    AssetReference championsRangerCustomDesertAttack1;
    AssetReference championsRangerCustomDesertIdle1Loop;
    AssetReference championsRangerEndVictory1;
    RECORD_TYPE
};
}
