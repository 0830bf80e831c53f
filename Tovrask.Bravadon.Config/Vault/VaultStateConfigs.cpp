#include "Tovrask.Bravadon.Config/Vault/VaultStateConfigs.h"

#include "Tovrask.Bravadon.Config/Shop/IapsCatalog.h"

namespace Tovrask::Bravadon::Config
{
RECORD(VaultPremiumPurchaseStateConfig, StateConfig,
    FIELD(premiumValueLocalizationKey))

RECORD(VaultStandardPurchaseStateConfig, StateConfig,
    FIELD(premiumValueLocalizationKey),
    FIELD(premiumPurchaseTitleKey))

RECORD(VaultStateConfig, StateConfig,
    FIELD(premiumValueLocalizationKey),
    FIELD(championsExplanationTooltipKey),
    FIELD(heroesExplanationTooltipKey),
    FIELD(softCurrencyExplanationTooltipKey),
    FIELD(premiumCurrencyExplanationTooltipKey),
    FIELD(vaultGenericExplanationTooltipKey),
    FIELD(vaultPercentageFillKey),
    FIELD(vaultFullKey),
    FIELD(vaultGemsMilestoneTooltipText),
    FIELD(vaultGenericMilestoneTooltipText),
    FIELD(premiumIapCatalogEntry),
    FIELD(standardIapCatalogEntry),
    FIELD(infoTooltipUiView),
    FIELD(goldPileSmall),
    FIELD(goldPileMedium),
    FIELD(goldPileLarge),
    FIELD(blackDragonPrefab),
    FIELD(desertRangerPrefab),
    FIELD(empireKnightPrefab),
    FIELD(customRangerArrowPrefab),
    FIELD(championsDragonCustomMinionIdle1Loop),
    FIELD(championsDragonCustomMinionVaultAppear1),
    FIELD(championsDragonCustomMinionVaultDeath1),
    FIELD(championsDragonCustomMinionVaultHit1),
    FIELD(championsDragonCustomMinionVaultIdle1Loop),
    FIELD(championsDragonCustomMinionVictory1),
    FIELD(championsDragonCustomMinionVaultAttack1),
    FIELD(championsKnightCustomEmpireIdle1Loop),
    FIELD(championsKnightCustomEmpireVaultAttack1),
    FIELD(championsKnightCustomEmpireVaultShield1),
    FIELD(championsKnightEndVictory1),
    FIELD(championsRangerCustomDesertAttack1),
    FIELD(championsRangerCustomDesertIdle1Loop),
    FIELD(championsRangerEndVictory1))
}
