#include "Tovrask.Bravadon.Config/BattlePass/BattlePassStateConfigs.h"

#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"

namespace Tovrask::Bravadon::Config
{

RECORD(BattlePassCatchUpBoosterPopupStateConfig, StateConfig,
    FIELD(tierPercentageLocalizationKey),
    FIELD(lastTierPercentageLocalizationKey))

RECORD(BattlePassCatchUpPopupStateConfig, StateConfig,
    FIELD(freeBoosterDescriptionLocalizationKey),
    FIELD(premiumBoosterDescriptionLocalizationKey))

RECORD(BattlePassPurchasePopupStateConfig, StateConfig,
    FIELD(catchUpBannerLocalizationKey))

RECORD(BattlePassStateConfig, StateConfig,
    FIELD(questRewardCurrencyCatalogEntry),
    FIELD(premiumCurrencyCatalogEntry),
    FIELD(catchUpBannerLocalizationKey))

}
