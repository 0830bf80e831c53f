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
    FIELD(goldPileSmall),
    FIELD(goldPileMedium),
    FIELD(goldPileLarge))

}
