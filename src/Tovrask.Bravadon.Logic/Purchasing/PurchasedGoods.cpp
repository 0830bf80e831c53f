#include "Tovrask.Bravadon.Logic/Purchasing/PurchasedGoods.h"

#include "Base/Json.h"
#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/Shop/StoreIapPackBackendConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Vault/VaultConfig.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ICharacterCatalogEntry.h"
#include "Tovrask.Bravadon.Config/Chests/ChestsCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Shop/IapsCatalog.h"
#include "Tovrask.Bravadon.Data/BattlePass/BattlePassData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Shop/PurchaseDataWithGridRewards.h"
#include "Tovrask.Bravadon.Data/Statistics/StatisticsData.h"
#include "Tovrask.Bravadon.Data/Vault/VaultData.h"
#include "Tovrask.Bravadon.Logic/BattlePass/BattlePassClaims.h"
#include "Tovrask.Bravadon.Logic/BattlePass/BattlePassRules.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"
#include "Tovrask.Bravadon.Logic/GuardOnce.h"
#include "Tovrask.Bravadon.Logic/Purchasing/Parcel.h"
#include "Tovrask.Bravadon.Logic/Rewards/LootRewardGenerator.h"
#include "Tovrask.Bravadon.Logic/Rewards/RewardClaiming.h"
#include "Tovrask.Bravadon.Logic/Shop/ShopPacks.h"
#include "Tovrask.Bravadon.Logic/SpecialOffers/SpecialOfferRules.h"
#include "Tovrask.Bravadon.Logic/SpecialOffers/SpecialOffersProvider.h"
#include "Tovrask.Bravadon.Logic/Vault/VaultInterest.h"
#include "Tovrask.Bravadon.Logic/Vault/VaultRules.h"

namespace Tovrask::Bravadon::Logic
{

using namespace BackendConfigs;
using namespace Data;
using Config::IapCatalogEntry;
using Config::InAppPurchaseHandlerType;

namespace
{

constexpr const char* ChestItem = "CHEST";

// Null if this version of the game does not have the goods.
const Config::CatalogEntry* TryGetGoods(const Store::BackendRewardData& item, const Config::Catalogs& catalogs)
{
    if (item.Type == ChestItem)
        return catalogs.ChestsCatalog->GetByBackendId(item.Value);
    return catalogs.CurrenciesCatalog->TryGetByBackendId(item.Value);
}

// Returns the goods that the player was shown. If the order does not contain them, or contains unknown goods, returns
// the goods that the product has today.
List<Ref<Store::BackendRewardData>> GetItems(
    const IapCatalogEntry& pack, const Order& order, PlayerUserData& player, const ApplicationContext& application)
{
    if (!order.Items.empty() && std::ranges::all_of(order.Items, [&](const auto& item)
                                    { return item->Amount >= 0 && TryGetGoods(*item, application.Catalogs); }))
        return order.Items;
    if (pack.handlerType == InAppPurchaseHandlerType::PremiumCurrency)
        return GetBackendRewards(Need(GetIapBackendConfiguration(application, pack.id)), application);
    return GetBackendRewards(SpecialOffersProvider(application, player).GetPackData(pack.id));
}

List<Ref<CurrencyData>> GetCurrencies(
    const IapCatalogEntry& pack, const Order& order, PlayerUserData& player, const ApplicationContext& application)
{
    List<Ref<CurrencyData>> currencies;
    for (const auto& item : GetItems(pack, order, player, application))
        currencies.Add(
            New<CurrencyData>(&application.Catalogs.CurrenciesCatalog->GetByBackendId(item->Value), item->Amount));
    return currencies;
}

std::shared_ptr<PurchaseData> GrantCurrencies(
    const IapCatalogEntry& pack, const Order& order, PlayerUserData& player, const ApplicationContext& application)
{
    const auto purchase = std::make_shared<CurrencyPurchaseData>();
    purchase->CurrencyList = GetCurrencies(pack, order, player, application);
    for (const Ref<CurrencyData>& currency : purchase->CurrencyList)
    {
        application.Banker.GiveCurrency(*currency);
        EnqueueHubReward(player, GetHubReward(*currency));
    }
    return purchase;
}

// Several leagues sell their offers as the same products, so the order names the offer.
std::shared_ptr<const SpecialOfferData> TryGetOffer(
    const IapCatalogEntry& pack, const Order& order, PlayerUserData& player, const ApplicationContext& application)
{
    SpecialOffersProvider offers(application, player);
    return offers.TryGetAvailableOffer(order.CustomData.empty() ? offers.GetOfferConfig(pack.id).Id : order.CustomData);
}

// Also works if the offer has ended while the player was paying.
Parcel PackItems(
    const IapCatalogEntry& pack, const Order& order, PlayerUserData& player, const ApplicationContext& application)
{
    Parcel parcel(player, application);
    for (const auto& item : GetItems(pack, order, player, application))
        parcel.Add(Need(TryGetGoods(*item, application.Catalogs)), item->Amount);
    return parcel;
}

std::shared_ptr<PurchaseData> GrantSpecialOffer(
    const IapCatalogEntry& pack, const Order& order, PlayerUserData& player, const ApplicationContext& application)
{
    const Parcel parcel = PackItems(pack, order, player, application);
    const auto offer = TryGetOffer(pack, order, player, application);

    const auto purchase = std::make_shared<PurchaseDataSpecialOffers>();
    purchase->RewardPresents = parcel.Grant(application.Banker);
    if (offer)
    {
        SetSpecialOfferPackPurchased(*player.SpecialOffers, *offer, pack.id);
        purchase->SpecialOfferBundleCreativeId = offer->CreativePackId;
    }
    return purchase;
}

// Two saved games may contain the same purchase, for example if the store has reported one payment to two devices.
// Dates are compared in milliseconds, because saved dates are not more precise.
bool IsSamePurchase(const IapStatisticData& one, const IapStatisticData& other)
{
    if (one.Id != other.Id)
        return false;
    if (!one.TransactionId.empty() && !other.TransactionId.empty())
        return one.TransactionId == other.TransactionId;
    const auto millisecondsOf = [](const IapStatisticData& purchase)
    { return purchase.Date ? purchase.Date->UnixMilliseconds() : 0; };
    return millisecondsOf(one) == millisecondsOf(other);
}

// `Season` is a BattlePassData or a BattlePassProgressData.
template<class Season>
bool HadBegun(const Season& season, DateTime date)
{
    return season.StartTime.value_or(date).Date() <= date; // The season may begin later on that day.
}

void MakePremium(BattlePassData& pass, DateTime dateOfPurchase)
{
    pass.HasPremium = true;
    // On the last day of a season, a new saved game may already have the pass of the next season. In this case, the
    // purchase may be for either season, so the player gets both premium passes.
    const bool wasBoughtOnLastDay = pass.EndTime->Date() <= dateOfPurchase;
    if (wasBoughtOnLastDay)
        pass.PremiumSeasons.Add(*pass.EndTime); // The next season starts when this season ends.
}

// Gives the player the premium pass that was bought in another saved game on `date`.
void TakeOverPass(DateTime date, PlayerUserData& player, const ApplicationContext& application)
{
    const Ref<BattlePassData> savedPass = player.BattlePass;
    const bool isForSavedPass = savedPass && HadBegun(*savedPass, date) && date < savedPass->EndTime;
    if (isForSavedPass)
    {
        MakePremium(*savedPass, date);
        GetRunningBattlePass(player, application); // If the saved pass has ended, this call grants its rewards.
        return;
    }

    // The former season's pass is no longer saved. A purchase in that season therefore counts for today's season. Older
    // purchases give nothing.
    BattlePassData& pass = GetRunningBattlePass(player, application);
    const bool hadFormerSeasonBegun = pass.FormerSeason && HadBegun(*pass.FormerSeason, date);
    if (hadFormerSeasonBegun || HadBegun(pass, date))
        pass.HasPremium = true;
}

// Returns the goods of a purchase that was made in another saved game.
Parcel PackBought(const IapStatisticData& purchase, const IapCatalogEntry* pack, PlayerUserData& player,
    const ApplicationContext& application)
{
    // Earlier versions did not save the goods of a purchase. The player then gets what the product contains today. Only
    // these two types of products have a list of goods.
    const bool hasListOfGoods = pack && (pack->handlerType == InAppPurchaseHandlerType::PremiumCurrency ||
                                            pack->handlerType == InAppPurchaseHandlerType::SpecialOffer);
    if (purchase.Goods.empty() && hasListOfGoods)
        return PackItems(*pack, /*order=*/{}, player, application);

    Parcel parcel(player, application);
    for (const auto& [id, amount] : purchase.Goods)
        if (const auto* currency = application.Catalogs.CurrenciesCatalog->GetEntry(id))
            parcel.Add(*currency, amount);
    return parcel;
}

// Grants the goods of a purchase that was made in another saved game. Returns the amounts of all granted currencies.
Map<std::string, int> GrantBought(const IapStatisticData& purchase, const IapCatalogEntry* pack, PlayerUserData& player,
    const ApplicationContext& application)
{
    Map<std::string, int> granted;
    const Subscription currencySubscription = application.Banker.OnCurrencyChange.Subscribe(
        [&granted](const CurrencyChange& change)
        {
            if (change.Operation == CurrencyChangeOperation::Add)
                granted[change.Currency.Id()] += change.Currency.Amount;
        });
    NoVaultBanker banker(application.Banker);
    PackBought(purchase, pack, player, application).Grant(banker);
    return granted;
}

// Adds a purchase that was made in another saved game, with its goods.
void TakeOverPurchase(const IapStatisticData& purchase, PlayerUserData& player, const ApplicationContext& application)
{
    const IapCatalogEntry* pack = application.Catalogs.IapsCatalog->GetEntry(purchase.Id);
    const Ref<IapStatisticData> taken = Clone(&purchase);
    const Map<std::string, int> granted = GrantBought(purchase, pack, player, application);
    // Earlier versions did not save the goods of a purchase. Without this list, the goods would count as earned, and
    // the player would get them twice when the tutorial is skipped.
    if (taken->Goods.empty())
        taken->Goods = granted;
    player.Statistics->IapStatistics->IapPurchases.Add(taken);
    if (pack && pack->handlerType == InAppPurchaseHandlerType::BattlePass)
        TakeOverPass(purchase.Date.value_or(DateTime()), player, application);
}

bool IsOnSale(
    const IapCatalogEntry& pack, const Order& order, PlayerUserData& player, const ApplicationContext& application)
{
    const auto offer = TryGetOffer(pack, order, player, application);
    if (const auto* starterPack = dynamic_cast<const StarterPackSpecialOfferData*>(offer.get()))
        return starterPack->Pack.Iap == &pack; // A starter pack is no longer offered when it is sold out.

    const auto* bundle = dynamic_cast<const BundleSpecialOfferData*>(offer.get());
    return bundle && std::ranges::any_of(bundle->Packs, [&](const SpecialOfferPackData& other)
                         { return other.Iap == &pack && other.NumberOfPurchases < other.Limit; });
}

// Returns what the vault contained when it was ordered, or an empty vault if the order does not contain that.
Ref<VaultInterestData> ReadVaultOrder(const Order& order)
{
    return order.CustomData.empty() ? New<VaultInterestData>()
                                    : ReadJson<VaultInterestData>(order.CustomData, {.memberNames = true});
}

// Divides the cards among random characters as evenly as possible.
void AddVaultCards(Parcel& parcel, int totalCards, const VaultCharacterCurrencyConfig& config,
    const std::function<const Config::ICharacterCatalogEntry*()>& drawCharacter)
{
    if (totalCards <= 0)
        return;

    const int cardsPerNewCharacter = std::max(1, config.DuplicatesForNewCharacter);
    const int characterCount = std::max(1, std::min(totalCards / cardsPerNewCharacter, config.MaxUniqueCharacters));
    const int cardsForEach = totalCards / characterCount;
    const int cardsLeft = totalCards % characterCount; // The first characters get one more card each.
    for (int index = 0; index < characterCount; ++index)
        parcel.Add(Need(drawCharacter()), index < cardsLeft ? cardsForEach + 1 : cardsForEach);
}

// The parcel includes the interest that the vault's screen has shown. This is also true if the game was closed before
// the interest was added, or if another purchase has emptied the vault.
Parcel PackVault(
    const IapCatalogEntry& product, const Order& order, PlayerUserData& player, const ApplicationContext& application)
{
    const auto& pack = *As<const Config::VaultIapCatalogEntry>(&product);
    const VaultConfig& config = *application.Configurations.Get(&CdnItemConfigs::VaultConfig);
    ComputeUnpaidInterest(*player.Vault, config);
    const VaultInterestData stored = GetLarger(*player.Vault->StoredVaultInterest, *ReadVaultOrder(order));
    Parcel parcel(player, application);

    const float progress = GetVaultProgress(stored, player, application);
    const BackendRewardProvider rewards(player, application.Catalogs);
    for (const Ref<VaultMilestoneConfig>& milestone : config.Milestones)
    {
        const BackendRewardType type = milestone->Reward->Type;
        const bool isReached = static_cast<float>(milestone->Percentage) * 0.01f <= progress;
        if (isReached && (type == BackendRewardType::Chest || type == BackendRewardType::Currency))
            parcel.Add(rewards.GetReward(*milestone->Reward), milestone->Amount);
    }

    const bool isPremium = pack.handlerType == InAppPurchaseHandlerType::VaultPremium;
    const int multiplier = isPremium ? config.PremiumIapValueMultiplier : 1;
    const Config::CurrenciesCatalog& currencies = *application.Catalogs.CurrenciesCatalog;
    if (stored.SoftCurrency > 0)
        parcel.Add(*currencies.softCurrency, multiplier * stored.SoftCurrency);
    if (stored.PremiumCurrency > 0)
        parcel.Add(*currencies.premiumCurrency, multiplier * stored.PremiumCurrency);

    const LootRewardGenerator loot(player, application);
    const RarityRows rarities = GetLootRarityRows(application, Need(pack.vaultLootRewardCatalogEntry));
    AddVaultCards(parcel, multiplier * stored.HeroDuplicates, *config.Vizodiz,
        [&] { return loot.GenerateRandomCharacter(Config::CurrencyType::Hero, rarities); });
    AddVaultCards(parcel, multiplier * stored.ChampionDuplicates, *config.Champions,
        [&] { return loot.GenerateRandomCharacter(Config::CurrencyType::Champion, rarities); });

    if (isPremium)
        parcel.Add(Need(pack.premiumPurchaseChestCatalogEntry), 1);
    return parcel;
}

std::shared_ptr<PurchaseData> GrantVault(
    const IapCatalogEntry& pack, const Order& order, PlayerUserData& player, const ApplicationContext& application)
{
    NoVaultBanker banker(application.Banker);
    const auto purchase = std::make_shared<PurchaseDataWithGridRewards>();
    purchase->RewardPresents = PackVault(pack, order, player, application).Grant(banker);
    EmptyVaultAndQueue(*player.Vault);
    player.Vault->HasRedirectedUserToVault = false;
    return purchase;
}

std::shared_ptr<PurchaseData> Grant(
    const IapCatalogEntry& pack, const Order& order, PlayerUserData& player, const ApplicationContext& application)
{
    switch (pack.handlerType)
    {
    case InAppPurchaseHandlerType::PremiumCurrency:
        return GrantCurrencies(pack, order, player, application);
    case InAppPurchaseHandlerType::PreRegistration:
        player.HasPreRegistrationReward = true;
        return std::make_shared<PurchaseData>();
    case InAppPurchaseHandlerType::SpecialOffer:
        return GrantSpecialOffer(pack, order, player, application);
    case InAppPurchaseHandlerType::BattlePass:
        GetRunningBattlePass(player, application).HasPremium = true;
        return std::make_shared<PurchaseData>();
    case InAppPurchaseHandlerType::VaultStandard:
    case InAppPurchaseHandlerType::VaultPremium:
        return GrantVault(pack, order, player, application);
    }
    throw NotImplementedException("The game cannot deliver " + pack.id + ".");
}

}

bool CanStillBeHad(
    const IapCatalogEntry& pack, const Order& order, PlayerUserData& player, const ApplicationContext& application)
{
    switch (pack.handlerType)
    {
    case InAppPurchaseHandlerType::SpecialOffer:
        return order.CustomData.empty() || IsOnSale(pack, order, player, application);
    case InAppPurchaseHandlerType::BattlePass:
        return !player.BattlePass || IsPremiumForSale(*player.BattlePass);
    case InAppPurchaseHandlerType::VaultStandard:
    case InAppPurchaseHandlerType::VaultPremium:
        return GetTotal(*player.Vault->StoredVaultInterest) >= GetTotal(*ReadVaultOrder(order));
    default:
        return true;
    }
}

std::shared_ptr<const PurchaseData> GrantPurchasedGoods(
    const IapCatalogEntry& pack, const Order& order, PlayerUserData& player, const ApplicationContext& application)
{
    const std::shared_ptr<PurchaseData> purchase = Grant(pack, order, player, application);
    purchase->IapPack = &pack;
    return purchase;
}

void CheckPurchasedGoods(
    const IapCatalogEntry& pack, const Order& order, PlayerUserData& player, const ApplicationContext& application)
{
    switch (pack.handlerType)
    {
    case InAppPurchaseHandlerType::PremiumCurrency:
        GetCurrencies(pack, order, player, application);
        return;
    case InAppPurchaseHandlerType::SpecialOffer:
        PackItems(pack, order, player, application);
        return;
    case InAppPurchaseHandlerType::BattlePass:
        GetRunningBattlePass(player, application);
        return;
    case InAppPurchaseHandlerType::VaultStandard:
    case InAppPurchaseHandlerType::VaultPremium:
        PackVault(pack, order, player, application);
        return;
    case InAppPurchaseHandlerType::PreRegistration:
        return;
    }
    throw NotImplementedException("The game cannot deliver " + pack.id + ".");
}

void TakeOverPurchases(const PlayerUserData& from, PlayerUserData& to, const ApplicationContext& application)
{
    to.HasPreRegistrationReward |= from.HasPreRegistrationReward;

    const List<Ref<IapStatisticData>>& known = to.Statistics->IapStatistics->IapPurchases;
    for (const Ref<IapStatisticData>& purchase : from.Statistics->IapStatistics->IapPurchases)
    {
        const auto isSame = [&](const Ref<IapStatisticData>& other) { return IsSamePurchase(*other, *purchase); };
        if (std::ranges::none_of(known, isSame))
            Guard([&] { TakeOverPurchase(*purchase, to, application); }); // An error must not stop the other purchases.
    }
}

Ref<Order> MakeVaultOrder(const std::string& iapId, const VaultInterestData& shown)
{
    const auto order = New<Order>();
    order->IapId = iapId;
    order->CustomData = WriteJson(&shown, {.memberNames = true});
    return order;
}

std::shared_ptr<PurchaseData> GenerateFailedPurchaseData(
    const IapCatalogEntry* pack, PlayerUserData* player, const ApplicationContext& application)
{
    auto purchase = std::make_shared<PurchaseData>();
    const auto addOffer = [&]
    {
        const auto offer = TryGetOffer(*pack, {}, *player, application);
        const auto ofOffer = std::make_shared<PurchaseDataSpecialOffers>();
        ofOffer->SpecialOfferBundleCreativeId = offer ? offer->CreativePackId : "";
        purchase = ofOffer;
    };
    if (pack && player && pack->handlerType == InAppPurchaseHandlerType::SpecialOffer)
        GuardOnce(addOffer);
    purchase->IapPack = pack;
    return purchase;
}

}
