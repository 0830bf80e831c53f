#include "Tovrask.Bravadon.Logic/Shop/ShopPacks.h"

#include "Tovrask.Bravadon.BackendConfigs/BackendInitializationConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Shop/BonusPackBackendConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Shop/StoreIapPackBackendConfig.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Catalogs/Lookup.h"
#include "Tovrask.Bravadon.Config/Chests/ChestsCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Shop/IapsCatalog.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Data/Shop/BonusPackData.h"
#include "Tovrask.Bravadon.Data/Shop/PurchaseData.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/GuardOnce.h"
#include "Tovrask.Bravadon.Logic/TokenShop/TokenCycle.h"

namespace Tovrask::Bravadon::Logic
{

using namespace BackendConfigs;
using namespace Config;
using namespace Data;

namespace
{

constexpr const char* CurrencyReward = "CURRENCY";
constexpr const char* ChestReward = "SPECIAL";

std::optional<PurchasePackData> TryMakePurchasePack(
    const ApplicationContext& application, const IapCatalogEntry& iap, const StoreIapPackBackendConfig& config)
{
    const Store::StoreIapPack* product = application.StoreInfo.GetStoreIapPack(iap.id);
    if (!product) // The price is unknown.
        return std::nullopt;

    PurchasePackData pack{
        .Iap = &iap, .FormattedPrice = product->FormattedPrice, .InAppPurchaseData = New<Store::InAppPurchaseData>()};
    pack.InAppPurchaseData->IapId = iap.id;
    pack.InAppPurchaseData->Items = GetBackendRewards(config, application);
    for (const auto& reward : config.Rewards)
    {
        const auto& currency = application.Catalogs.CurrenciesCatalog->GetByBackendId(reward->BackendCurrencyId);
        pack.Rewards.Add(New<CurrencyData>(&currency, reward->Amount));
    }
    return pack;
}

Ref<CurrencyData> GetCurrency(const Catalogs& catalogs, const std::string& backendId, int amount)
{
    if (const auto* currency = catalogs.CurrenciesCatalog->TryGetByBackendId(backendId))
        return New<CurrencyData>(currency, amount);
    throw ArgumentException("Unable to find currency " + backendId);
}

const ChestCatalogEntry* GetChest(const Catalogs& catalogs, const std::string& backendId)
{
    if (const auto* chest = catalogs.ChestsCatalog->GetByBackendId(backendId))
        return chest;
    throw ArgumentException("Unable to find chest " + backendId);
}

std::shared_ptr<BonusPackData> MakeGoldOffersBonusPack(const BonusPackBackendConfig& config, const Catalogs& catalogs)
{
    const auto* currency =
        Lookup::FirstOrNull(config.Rewards, [](const auto& row) { return row.RewardType == CurrencyReward; });
    const auto* chest =
        Lookup::FirstOrNull(config.Rewards, [](const auto& row) { return row.RewardType == ChestReward; });
    if (!currency || !chest)
        throw NotSupportedException(
            "Multiple rewards for bonus packs " + config.Id + " are not supported, aside of gold offers!");

    const auto pack = std::make_shared<GoldOffersBonusPack>();
    pack->RewardCurrency = GetCurrency(catalogs, currency->Id, currency->Amount);
    pack->Chest = GetChest(catalogs, chest->Id);
    pack->ChestRewardAmount = chest->Amount;
    return pack;
}

std::shared_ptr<BonusPackData> MakeBonusPackOfFirstReward(
    const BonusPackBackendConfig& config, const Catalogs& catalogs)
{
    const BonusPackRewardBackendConfig& reward = *config.Rewards.front();
    if (reward.RewardType == CurrencyReward)
    {
        const auto pack = std::make_shared<CurrencyBonusPack>();
        pack->Reward = GetCurrency(catalogs, reward.Id, reward.Amount);
        return pack;
    }
    if (reward.RewardType != ChestReward)
        throw NotSupportedException(
            "Reward type " + reward.RewardType + " for bonus pack " + config.Id + " is not supported");

    const auto pack = std::make_shared<ChestBonusPack>();
    pack->Chest = GetChest(catalogs, reward.Id);
    return pack;
}

}

std::vector<PurchasePackData> GetAvailablePurchasePacks(const ApplicationContext& application)
{
    std::vector<PurchasePackData> packs;
    const auto& backend = application.Configurations.InitializationConfig;
    if (!backend)
        return packs;

    const auto addPack = [&](const StoreIapPackBackendConfig& config)
    {
        const IapCatalogEntry* iap = application.Catalogs.IapsCatalog->GetEntry(config.IapId);
        if (!iap) // The backend may offer packs that this version does not have.
            return;
        if (auto pack = TryMakePurchasePack(application, *iap, config))
            packs.push_back(std::move(*pack));
    };
    for (const auto& config : backend->StorePacks)
        GuardOnce([&] { addPack(*config); }); // A pack with an error must not hide the other packs.
    return packs;
}

std::optional<PurchasePackData> TryGetPurchasePack(const ApplicationContext& application, const IapCatalogEntry& iap)
{
    const StoreIapPackBackendConfig* config = GetIapBackendConfiguration(application, iap.id);
    return config ? TryMakePurchasePack(application, iap, *config) : std::nullopt;
}

const StoreIapPackBackendConfig* GetIapBackendConfiguration(
    const ApplicationContext& application, std::string_view iapId)
{
    const auto& backend = application.Configurations.InitializationConfig;
    return backend ? Lookup::SingleOrNull(backend->StorePacks, [=](const auto& pack) { return pack.IapId == iapId; })
                   : nullptr;
}

std::vector<std::shared_ptr<const BonusPackData>> GetAvailableBonusPacks(const ApplicationContext& application)
{
    std::vector<std::shared_ptr<const BonusPackData>> packs;
    const auto& backend = application.Configurations.InitializationConfig;
    if (!backend)
        return packs;

    for (const auto& config : backend->BonusPacks) // A pack with an error must not hide the other packs.
        GuardOnce([&] { packs.push_back(GetBonusPack(*config, application.Catalogs)); });
    return packs;
}

std::shared_ptr<const BonusPackData> GetBonusPack(const BonusPackBackendConfig& config, const Catalogs& catalogs)
{
    if (config.Rewards.empty())
        throw ArgumentException("Rewards for bonus packs " + config.Id + " are not defined!");

    // Only gold offers have two rewards: a currency and a chest. In other packs, only the first reward counts.
    const auto pack = config.Rewards.size() == 2 ? MakeGoldOffersBonusPack(config, catalogs)
                                                 : MakeBonusPackOfFirstReward(config, catalogs);
    pack->Id = config.Id;
    pack->Price = GetCurrency(catalogs, config.PriceCurrency, config.Price);
    return pack;
}

List<Ref<Store::BackendRewardData>> GetBackendRewards(
    const StoreIapPackBackendConfig& pack, const ApplicationContext& application)
{
    List<Ref<Store::BackendRewardData>> items;
    const auto add = [&](const std::string& currency, int amount)
    {
        items.Add(New<Store::BackendRewardData>());
        items.back()->Type = CurrencyReward;
        items.back()->Value = currency;
        items.back()->Amount = amount;
    };
    for (const auto& reward : pack.Rewards)
        add(reward->BackendCurrencyId, reward->Amount);
    if (const auto cycle = GetTokenCycle(application))
        for (const auto& bonus : cycle->OfferDecorationConfig)
            if (bonus->OfferId == pack.IapId)
                add(application.Catalogs.CurrenciesCatalog->tokensEntry->backendId, bonus->Amount);
    return items;
}

}
