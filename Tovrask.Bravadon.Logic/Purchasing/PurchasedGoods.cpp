#include "Tovrask.Bravadon.Logic/Purchasing/PurchasedGoods.h"

#include "Tovrask.Bravadon.BackendConfigs/BackendInitializationConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Shop/StoreIapPackBackendConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/TokenShop/TokenShopBackendConfig.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Catalogs/Lookup.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Shop/IapsCatalog.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"
#include "Tovrask.Bravadon.Logic/Rewards/RewardClaiming.h"

namespace Tovrask::Bravadon::Logic
{
using namespace BackendConfigs;
using namespace Data;
using Config::IapCatalogEntry;
using Config::InAppPurchaseHandlerType;

namespace
{
// The token shop may add tokens to a pack.
List<Ref<CurrencyData>> GetCurrencies(const IapCatalogEntry& pack, const ApplicationContext& application)
{
    const Config::CurrenciesCatalog& catalog = *application.Catalogs.CurrenciesCatalog;
    const BackendInitializationConfig& backend = *application.Configurations.InitializationConfig;
    const auto* config =
        Config::Lookup::FirstOrNull(backend.StorePacks, [&](const auto& other) { return other.IapId == pack.id; });

    List<Ref<CurrencyData>> currencies;
    for (const auto& reward : Need(config).Rewards)
        currencies.Add(New<CurrencyData>(&catalog.GetByBackendId(reward->BackendCurrencyId), reward->Amount));
    if (backend.ConfigTk && backend.ConfigTk->TokenShopBackendConfig)
        for (const auto& bonus : backend.ConfigTk->TokenShopBackendConfig->OfferDecorationConfig)
            if (bonus->OfferId == pack.id)
                currencies.Add(New<CurrencyData>(catalog.tokensEntry, bonus->Amount));
    return currencies;
}

std::shared_ptr<PurchaseData> GrantCurrencies(
    const IapCatalogEntry& pack, PlayerUserData& player, const ApplicationContext& application)
{
    const auto purchase = std::make_shared<CurrencyPurchaseData>();
    purchase->CurrencyList = GetCurrencies(pack, application);
    for (const Ref<CurrencyData>& currency : purchase->CurrencyList)
    {
        application.Banker.GiveCurrency(*currency);
        EnqueueHubReward(player, GetHubReward(*currency));
    }
    return purchase;
}

std::shared_ptr<PurchaseData> Grant(
    const IapCatalogEntry& pack, PlayerUserData& player, const ApplicationContext& application)
{
    switch (pack.handlerType)
    {
    case InAppPurchaseHandlerType::PremiumCurrency:
        return GrantCurrencies(pack, player, application);
    case InAppPurchaseHandlerType::PreRegistration:
        player.HasPreRegistrationReward = true;
        return std::make_shared<PurchaseData>();
    default:
        break;
    }
    throw NotImplementedException("Nobody delivers " + pack.id + ".");
}
}

std::shared_ptr<const PurchaseData> GrantPurchasedGoods(
    const IapCatalogEntry& pack, PlayerUserData& player, const ApplicationContext& application)
{
    const std::shared_ptr<PurchaseData> purchase = Grant(pack, player, application);
    purchase->IapPack = &pack;
    return purchase;
}

std::shared_ptr<const PurchaseData> GenerateFailedPurchaseData(
    const IapCatalogEntry* pack, PlayerUserData*, const ApplicationContext&)
{
    const auto purchase = std::make_shared<PurchaseData>();
    purchase->IapPack = pack;
    return purchase;
}
}
