#include "Tovrask.Bravadon.Config/Shop/IapsCatalog.h"

#include "Tovrask.Bravadon.Config/Chests/ChestsCatalog.h"

namespace Tovrask::Bravadon::Config
{

ENUM(InAppPurchaseHandlerType,
    VALUE(PremiumCurrency),
    VALUE(SpecialOffer),
    VALUE(PreRegistration),
    VALUE(BattlePass),
    VALUE(VaultStandard),
    VALUE(VaultPremium))

RECORD(VaultIapCatalogEntry, IapCatalogEntry,
    FIELD(premiumPurchaseChestCatalogEntry),
    FIELD(vaultLootRewardCatalogEntry))

RECORD(IapsCatalog, Record,
    FIELD(entries))

using Iaps = Classes<IapCatalogEntry, VaultIapCatalogEntry>;
RECORD_FAMILY(IapCatalogEntry, CatalogEntry, Iaps,
    FIELD(handlerType))

}
