#include "Tovrask.Bravadon.Config/Shop/ShopPopupStateConfigs.h"

#include "Tovrask.Bravadon.Config/Chests/ChestsCatalog.h"
#include "Tovrask.Bravadon.Config/Shop/ShopCurrencyConfig.h"
#include "Tovrask.Bravadon.Config/Shop/ShopOfferConfigs.h"

namespace Tovrask::Bravadon::Config
{

RECORD(ShopCurrencyPopupStateConfig, StateConfig, FIELD(currencyConfig))

RECORD(ShopMysteryItemPopupStateConfig, StateConfig,
    FIELD(mysteryChampionLootRewardCatalogEntry),
    FIELD(mysteryHeroLootRewardCatalogEntry))

RECORD(TokenShopStateConfig, StateConfig,
    FIELD(timerConfig),
    FIELD(featuredItemConfig),
    FIELD(mysteryItemConfig),
    FIELD(chestHeaderConfig),
    FIELD(gemsConfig),
    FIELD(coinsConfig),
    FIELD(currencyConfig))

}
