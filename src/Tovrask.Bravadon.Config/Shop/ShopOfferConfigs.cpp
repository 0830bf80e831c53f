#include "Tovrask.Bravadon.Config/Shop/ShopOfferConfigs.h"

#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Leagues/LeaguesCatalog.h"
#include "Tovrask.Bravadon.Config/Shop/ShopCurrencyConfig.h"
#include "Tovrask.Bravadon.Config/SpecialOffers/SpecialOffersDefaultConfig.h"

namespace Tovrask::Bravadon::Config
{

RECORD(IapViewConfig, Record,
    FIELD(iapOfferImage),
    FIELD(iapOfferFullImage),
    FIELD(iapOfferVfx),
    FIELD(iapOfferFullVfx))

RECORD(ShopBattleChestOfferConfig, ShopOfferConfig,
    FIELD(dailyChestPointCurrencyCatalogEntry),
    FIELD(chestOnCooldownLocalizationKey),
    FIELD(battleChestTooltipInfoPrefabReference),
    FIELD(hoursTillChestReset))

RECORD(ShopBattlePassOfferConfig, ShopOfferConfig,
    FIELD(extraRewardPointsLocalizationKey),
    FIELD(battlePassCatchupBoosterLocalizationKey))

RECORD(ShopDailyDealsOfferConfig, ShopOfferConfig,
    FIELD(championOfferPrefab),
    FIELD(heroOfferPrefab),
    FIELD(chestOfferPrefab),
    FIELD(currencyOfferPrefab))

RECORD(ShopGemOfferConfig, ShopOfferConfig,
    FIELD(bonusTokensLocalizationKey),
    FIELD(premiumOfferPrefab),
    FIELD(superPremiumOfferPrefab))

RECORD(ShopChestStateConfig, StateConfig,
    FIELD(battleChestOfferConfig),
    FIELD(chestsNotAvailableTextConfig))

RECORD(ShopGoldGemStateConfig, StateConfig,
    FIELD(goldOfferConfig),
    FIELD(goldHeadingConfig),
    FIELD(gemOfferConfig),
    FIELD(currencyConfig),
    FIELD(shopTokenNotificationTextConfig),
    FIELD(shopNoInternetTextConfig))

RECORD(ShopOfferStateConfig, StateConfig,
    FIELD(battlePassConfig),
    FIELD(dailyDealsConfig),
    FIELD(leaguesOrderConfig),
    FIELD(shopCurrencyConfig),
    FIELD(shopStarterPackOfferConfig),
    FIELD(specialOffersDefaultConfig),
    FIELD(shopNoInternetOfferConfig))

RECORD(ShopPacksStateConfig, StateConfig,
    FIELD(heroBundleOfferConfig),
    FIELD(tierBundleOfferConfig),
    FIELD(specialOffersShopDefaultConfig),
    FIELD(shopNoInternetOfferConfig))

using ShopOffers = Classes<ShopOfferConfig, ShopBattleChestOfferConfig, ShopBattlePassOfferConfig,
    ShopDailyDealsOfferConfig, ShopGemOfferConfig>;
RECORD_FAMILY(ShopOfferConfig, Record, ShopOffers,
    FIELD(offerPrefab))

}
