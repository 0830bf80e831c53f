#include "Tovrask.Bravadon.Logic/Purchasing/InAppPurchaseHandlerFactory.h"

#include "Base/Json.h"
#include "Host/Platform.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Shop/IapsCatalog.h"
#include "Tovrask.Bravadon.Data/BattlePass/BattlePassData.h"
#include "Tovrask.Bravadon.Data/Onboarding/OnboardingData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Statistics/StatisticsData.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"
#include "Tovrask.Bravadon.Logic/GuardOnce.h"
#include "Tovrask.Bravadon.Logic/PlayerRepository.h"
#include "Tovrask.Bravadon.Logic/Purchasing/PurchasedGoods.h"
#include "Tovrask.Bravadon.Logic/Restore/UserStateHandler.h"
#include "Tovrask.Bravadon.Logic/SpecialOffers/SpecialOfferRules.h"
#include "Tovrask.Bravadon.Logic/Statistics/PlayStatistics.h"
#include "Tovrask.Storage/StorageProviders.h"

namespace Tovrask::Bravadon::Logic
{

using Config::InAppPurchaseHandlerType;
using Tovrask::Storage::EncodedPlayerPrefsStorageProvider;

namespace
{

constexpr TimeSpan ReadinessPollTime = TimeSpan::FromMilliseconds(100);
constexpr TimeSpan RetryTime = TimeSpan::FromSeconds(5);

// Notes about deliveries, by transaction. Before the goods are granted, the note is the date under which the player's
// statistics will list the purchase. After the player is saved, the note is Delivered. If the app ends in between, the
// statistics show whether the goods were saved.
Host::PreferenceStore& Journal() { return Host::Platform::Current().preferences.Open("Deliveries"); }
constexpr std::string_view Delivered = "delivered";

// The saved orders. They are needed because the same product may be sold with other goods before the payment arrives.
// An order is saved under the product's id before the store is asked. When the store reports a transaction that is not
// paid yet, the order is also saved under the transaction's id. The orders are encrypted, so that players cannot add
// goods that they have not paid for.
EncodedPlayerPrefsStorageProvider Orders() { return EncodedPlayerPrefsStorageProvider("Orders"); }

// An order is first saved under the id of its product. A later order of the same product replaces this entry, so the
// order is copied to an entry of its own as soon as its transaction id is known.
void CopyOrderToTransaction(const Store::StoreManagerBuyCompleteData& receipt)
{
    const auto order = Orders().Get(receipt.Id);
    if (order && !receipt.TransactionId.empty() && !Orders().HasKey(receipt.TransactionId))
        Orders().Set(receipt.TransactionId, *order);
}

std::string_view KeyOfOrder(const Store::StoreManagerBuyCompleteData& receipt)
{
    return Orders().HasKey(receipt.TransactionId) ? receipt.TransactionId : receipt.Id;
}

// Returns an empty order if the order was made on another device, or if it cannot be read.
Ref<Order> GetOrder(const Store::StoreManagerBuyCompleteData& receipt)
{
    Ref<Order> order;
    Guard(
        [&]
        {
            if (const auto json = Orders().Get(KeyOfOrder(receipt)))
                order = ReadJson<Order>(*json);
        });
    // A player could copy the encrypted order of a more expensive product to this key, so the product is checked.
    return order && order->IapId == receipt.Id ? order : New<Order>();
}

void ForgetOrder(std::string_view key)
{
    if (Orders().HasKey(key))
        Guard([&] { Orders().Unset(key); });
}

// Returns false if the function throws.
template<class Function>
bool TryRun(const Function& function, bool reportsErrors)
{
    try
    {
        function();
        return true;
    }
    catch (...)
    {
        if (reportsErrors)
            Report(std::current_exception());
        return false;
    }
}

std::string NoteOf(DateTime date) { return std::to_string(date.UnixMilliseconds()); }

// Null if the player's statistics do not list the purchase, or if the purchase has no transaction id.
Ref<Data::IapStatisticData> FindPurchase(
    const Data::PlayerUserData& player, const Store::StoreManagerBuyCompleteData& receipt)
{
    const std::string* note = Journal().TryGet(receipt.TransactionId);
    const auto isListed = [&](const Ref<Data::IapStatisticData>& purchase)
    {
        return purchase->TransactionId == receipt.TransactionId ||
               (note && purchase->Id == receipt.Id && purchase->Date && NoteOf(*purchase->Date) == *note);
    };
    const auto& purchases = player.Statistics->IapStatistics->IapPurchases;
    const auto* found = receipt.TransactionId.empty() ? purchases.end() : std::ranges::find_if(purchases, isListed);
    return found == purchases.end() ? nullptr : *found;
}

bool HasGoods(const Data::PlayerUserData& player, const Store::StoreManagerBuyCompleteData& receipt)
{
    const std::string* note = Journal().TryGet(receipt.TransactionId);
    return (note && *note == Delivered) || FindPurchase(player, receipt);
}

// The gift for signing up early is delivered even while another saved game may still replace the current one. The gift
// is only a flag, and TakeOverPurchases copies this flag to the new saved game.
bool IsForSigningUpEarly(const Config::Catalogs& catalogs, const Store::StoreManagerBuyCompleteData& receipt)
{
    const Config::IapCatalogEntry* pack = catalogs.IapsCatalog->GetEntry(receipt.Id);
    return pack && pack->handlerType == InAppPurchaseHandlerType::PreRegistration;
}

bool IsVault(InAppPurchaseHandlerType type)
{
    return type == InAppPurchaseHandlerType::VaultStandard || type == InAppPurchaseHandlerType::VaultPremium;
}

bool IsWatchedByBackend(InAppPurchaseHandlerType type)
{
    return type == InAppPurchaseHandlerType::BattlePass || IsVault(type);
}

// There is only one pass and one vault, even if several products sell them.
bool SellTheSame(const Config::IapCatalogEntry& pack, const Config::IapCatalogEntry& other)
{
    return &pack == &other || (IsVault(pack.handlerType) && IsVault(other.handlerType)) ||
           (pack.handlerType == InAppPurchaseHandlerType::BattlePass && pack.handlerType == other.handlerType);
}

}

InAppPurchaseHandlerFactory::InAppPurchaseHandlerFactory(
    const ApplicationContext& application, const UserContext& user, Nimbrel::StorePlugin& store)
    : application(application), user(user), storeCashier(store)
{
    subscriptions.push_back(
        storeCashier.OnBuySuccess.Subscribe([this](Receipt receipt) { Spawn(DeliverAsync(receipt)); }));
    subscriptions.push_back(storeCashier.OnBuyPending.Subscribe(this, &InAppPurchaseHandlerFactory::HandleBuyPending));
    subscriptions.push_back(storeCashier.OnBuyError.Subscribe(this, &InAppPurchaseHandlerFactory::HandleBuyError));
}

void InAppPurchaseHandlerFactory::Buy(const Store::InAppPurchaseData& request)
{
    const Config::IapCatalogEntry* pack = application.Catalogs.IapsCatalog->GetEntry(request.IapId);
    if (!pack)
        return Refuse(nullptr, Data::PurchaseNotice::NotForSaleNow);
    if (ConflictsWithUnfinishedPurchase(*pack, request))
    {
        if (MayGoodsBeOnTheirWay(*pack, request))
            return ReportPending(pack->id);
        return Refuse(pack, Data::PurchaseNotice::NotForSaleNow); // The unfinished purchase is for another offer.
    }
    if (!CanStillBeHad(*pack, request, *user.CurrentPlayer(), application))
        return Refuse(pack, Data::PurchaseNotice::OfferHasEnded);
    if (!CanDeliver(*pack, request))
        return Refuse(pack, Data::PurchaseNotice::NotForSaleNow);

    storeCashier.Buy(request);
}

void InAppPurchaseHandlerFactory::Refuse(const Config::IapCatalogEntry* pack, Data::PurchaseNotice notice)
{
    const auto refusal = std::make_shared<Data::PurchaseData>();
    refusal->IapPack = pack;
    refusal->Notice = notice;
    OnBuyError.Raise(refusal);
}

// Returns true if an unfinished purchase is for the same product, or for another product with the same goods. The
// player may repeat an unpaid order with the same product and the same CustomData, because the store joins both orders.
bool InAppPurchaseHandlerFactory::ConflictsWithUnfinishedPurchase(
    const Config::IapCatalogEntry& pack, const Store::InAppPurchaseData& request) const
{
    const auto sellsTheSame = [&](const Receipt& receipt)
    {
        const Config::IapCatalogEntry* other = application.Catalogs.IapsCatalog->GetEntry(receipt->Id);
        return other && SellTheSame(pack, *other);
    };
    const auto isOtherOrder = [&](const Receipt& receipt)
    {
        const bool isSameOrder = receipt->Id == pack.id && GetOrder(*receipt)->CustomData == request.CustomData;
        return sellsTheSame(receipt) && !isSameOrder;
    };
    return std::ranges::any_of(owed, sellsTheSame) || std::ranges::any_of(unpaid, isOtherOrder);
}

// Call this function only if the request conflicts with an unfinished purchase. Returns false if the unfinished
// purchase is for another offer. Several leagues may sell their offers as the same product.
bool InAppPurchaseHandlerFactory::MayGoodsBeOnTheirWay(
    const Config::IapCatalogEntry& pack, const Store::InAppPurchaseData& request) const
{
    if (pack.handlerType != InAppPurchaseHandlerType::SpecialOffer)
        return true;

    const auto mayBeThisOffer = [&](const Receipt& receipt)
    {
        const std::string offer = GetOrder(*receipt)->CustomData; // Empty if the order was made on another device.
        return receipt->Id == pack.id && (offer.empty() || offer == request.CustomData);
    };
    return std::ranges::any_of(owed, mayBeThisOffer) || std::ranges::any_of(unpaid, mayBeThisOffer);
}

bool InAppPurchaseHandlerFactory::CanDeliver(
    const Config::IapCatalogEntry& pack, const Store::InAppPurchaseData& request) const
{
    Data::PlayerUserData& player = *user.CurrentPlayer();
    return !player.IsTemporary && application.Players.TrySavePlayer(player) &&
           GuardOnce(
               [&]
               {
                   CheckPurchasedGoods(pack, request, player, application);
                   Orders().Set(pack.id, WriteJson(&request));
               });
}

Task<> InAppPurchaseHandlerFactory::DeliverAsync(Receipt receipt)
{
    // The store reports purchases from an earlier run while the game starts. The game is not ready for them yet.
    const bool isFromEarlierRun = !ReadyToDeliverPurchases;
    std::erase_if(unpaid, [&](const Receipt& other) { return other->Id == receipt->Id; });
    owed.push_back(receipt);
    for (bool isFirstTry = true;; isFirstTry = false)
    {
        while (!CanGrantNow(*receipt, isFromEarlierRun))
            co_await Delay(ReadinessPollTime);
        if (TryDeliver(receipt, isFirstTry))
            co_return;
        co_await Delay(RetryTime);
    }
}

bool InAppPurchaseHandlerFactory::CanGrantNow(
    const Store::StoreManagerBuyCompleteData& receipt, bool isFromEarlierRun) const
{
    if (!ReadyToDeliverPurchases || user.CurrentPlayer()->IsTemporary) // A temporary player would lose the goods.
        return false;
    if (!isFromEarlierRun) // A screen may be waiting for the goods.
        return true;

    // These goods wait until no other saved game can replace the player. The gift for signing up early need not wait,
    // because this gift is copied to the other saved game.
    return !MayBeReplaced() || IsForSigningUpEarly(application.Catalogs, receipt);
}

// The player may be replaced by a saved game from the backend, or when the tutorial is skipped.
bool InAppPurchaseHandlerFactory::MayBeReplaced() const
{
    return !user.CurrentPlayer()->Onboarding->IsInitialTutorialDone() ||
           (application.UserStateHandler && application.UserStateHandler->IsRestoreAvailable());
}

// Returns false if the delivery must be tried again. In that case, the player does not have the goods yet, or the
// purchase is not confirmed to the store.
bool InAppPurchaseHandlerFactory::TryDeliver(const Receipt& receipt, bool isFirstTry)
{
    const Config::IapCatalogEntry* pack = application.Catalogs.IapsCatalog->GetEntry(receipt->Id);
    if (!pack) // This version does not have the product. The store will report the purchase again to a newer version.
    {
        std::erase(owed, receipt);
        ReportFailure(receipt->Id);
        return true;
    }

    Delivery delivery;
    try
    {
        delivery = GrantIfMissing(*pack, receipt);
    }
    catch (...)
    {
        if (isFirstTry)
        {
            Report(std::make_exception_ptr(
                Exception("Cannot get in app purchase data for iap: " + pack->id, std::current_exception())));
            Guard([&] { ReportPending(receipt->Id); });
        }
        return false;
    }
    std::erase(owed, receipt);

    const bool isConfirmed = TrySaveAndConfirm(*receipt, delivery, /*reportsErrors=*/isFirstTry || delivery.granted);
    if (delivery.granted && IsWatchedByBackend(pack->handlerType))
        Guard([&] { OnUserStateDue.Raise(); });
    if (delivery.granted)
        Guard([&] { OnBuySuccess.Raise(delivery.granted); });
    return isConfirmed;
}

InAppPurchaseHandlerFactory::Delivery InAppPurchaseHandlerFactory::GrantIfMissing(
    const Config::IapCatalogEntry& pack, const Receipt& receipt)
{
    const bool isOwed = std::ranges::count(owed, receipt) > 0;
    if (!isOwed) // An earlier try has granted the goods. Only saving the player or confirming the purchase has failed.
        return {};

    // The player already has the goods. An earlier run of the game may have ended before it reported the delivery.
    if (HasGoods(*user.CurrentPlayer(), *receipt))
        return {.granted = nullptr, .unreported = DescribeUnreported(pack, *receipt)};

    const Outcome outcome = Grant(pack, *receipt);
    return {.granted = outcome, .unreported = outcome};
}

InAppPurchaseHandlerFactory::Outcome InAppPurchaseHandlerFactory::Grant(
    const Config::IapCatalogEntry& pack, const Store::StoreManagerBuyCompleteData& receipt)
{
    const DateTime date = DateTime::UtcNow();
    if (!receipt.TransactionId.empty())
        Journal().Set(receipt.TransactionId, NoteOf(date));

    Data::PlayerUserData& player = *user.CurrentPlayer();
    Map<std::string, int> goods;
    const Subscription listing = application.Banker.OnCurrencyChange.Subscribe(
        [&](const CurrencyChange& change)
        {
            if (change.Operation == CurrencyChangeOperation::Add)
                goods[change.Currency.Id()] += change.Currency.Amount;
        });
    const Outcome outcome = GrantPurchasedGoods(pack, *GetOrder(receipt), player, application);
    // The gift for signing up early needs no entry in the statistics, because granting it twice is harmless.
    if (pack.handlerType == InAppPurchaseHandlerType::PreRegistration)
        return outcome;

    SetLastIapBoughtTournamentNumber(player);
    if (pack.handlerType == InAppPurchaseHandlerType::BattlePass)
    {
        goods = {}; // These rewards come from a pass that has ended, not from this purchase.
        HasUnseenPass = true;
    }
    AddIapPurchaseStatistic(*player.Statistics->IapStatistics, pack.id);
    Data::IapStatisticData& purchase = *player.Statistics->IapStatistics->IapPurchases.back();
    purchase.Date = date;
    purchase.TransactionId = receipt.TransactionId;
    purchase.Goods = goods;
    return outcome;
}

// Returns the purchase if an earlier run of the game has saved the goods, but ended before it reported the delivery.
// Otherwise, returns null.
InAppPurchaseHandlerFactory::Outcome InAppPurchaseHandlerFactory::DescribeUnreported(
    const Config::IapCatalogEntry& pack, const Store::StoreManagerBuyCompleteData& receipt) const
{
    const Ref<Data::IapStatisticData> purchase = FindPurchase(*user.CurrentPlayer(), receipt);
    const std::string* note = Journal().TryGet(receipt.TransactionId);
    if (!purchase || reported.contains(receipt.TransactionId) || (note && *note == Delivered))
        return nullptr;

    const auto outcome = std::make_shared<Data::CurrencyPurchaseData>();
    outcome->IapPack = &pack;
    for (const auto& [id, amount] : purchase->Goods)
    {
        if (const auto* currency = application.Catalogs.CurrenciesCatalog->GetEntry(id)) // Old saves also list passes.
            outcome->CurrencyList.Add(New<Data::CurrencyData>(currency, amount));
    }
    return outcome;
}

// Also reports the delivery, even if the player cannot be saved.
bool InAppPurchaseHandlerFactory::TrySaveAndConfirm(
    const Store::StoreManagerBuyCompleteData& receipt, const Delivery& delivery, bool reportsErrors)
{
    const auto save = [&]
    {
        application.Players.SavePlayer(*user.CurrentPlayer());
        // The save must survive a power cut, because the store does not repeat a confirmed purchase.
        application.Players.SecurePlayer();
    };
    const bool isSaved = TryRun(save, reportsErrors);
    if (delivery.unreported)
        ReportDelivery(receipt.TransactionId, delivery.unreported);
    return isSaved && TryRun([&] { Confirm(receipt); }, reportsErrors);
}

void InAppPurchaseHandlerFactory::Confirm(const Store::StoreManagerBuyCompleteData& receipt)
{
    // After this entry in the journal, the delivery is never reported again. So the caller must report the delivery
    // first. Otherwise, a crash could lose the report.
    if (!receipt.TransactionId.empty())
        Journal().Set(receipt.TransactionId, Delivered);
    storeCashier.MarkPurchaseAsProcessed(receipt);
    // The order is saved under the product's id, and also under the transaction's id if the payment was delayed.
    ForgetOrder(receipt.TransactionId);
    ForgetOrder(receipt.Id); // Otherwise, a later order from another device would get the goods of this order.
}

void InAppPurchaseHandlerFactory::ReportDelivery(const std::string& transactionId, const Outcome& delivery)
{
    reported.insert(transactionId);
    Guard([&] { OnDelivered.Raise(delivery); });
}

void InAppPurchaseHandlerFactory::HandleBuyPending(const Receipt& receipt)
{
    unpaid.push_back(receipt);
    Guard([&] { CopyOrderToTransaction(*receipt); });
    ReportPending(receipt->Id);
}

void InAppPurchaseHandlerFactory::ReportPending(const std::string& iapId)
{
    const auto outcome = std::make_shared<Data::PurchaseData>();
    outcome->IapPack = application.Catalogs.IapsCatalog->GetEntry(iapId);
    outcome->Notice = Data::PurchaseNotice::GoodsAreOnTheirWay;
    if (outcome->IapPack)
        OnBuyPending.Raise(outcome);
    else // This version does not have the product, so only a newer version can deliver the goods.
        OnBuyError.Raise(outcome);
}

void InAppPurchaseHandlerFactory::HandleBuyError(const Store::BuyErrorEventArgs& error)
{
    const bool isCanceled = error.ErrorCode == Store::BuyErrorCode::Canceled;
    const auto isForProduct = [&](const Receipt& receipt) { return receipt->Id == error.IapId; };
    if (!isCanceled) // If the player cancels a new order, an earlier order of the product may still be paid.
        std::erase_if(unpaid, isForProduct);

    const bool mayStillBePaid = std::ranges::any_of(unpaid, isForProduct);
    if (!mayStillBePaid)
        ForgetOrder(error.IapId);
    ReportFailure(error.IapId, isCanceled ? Data::PurchaseNotice::None : Data::PurchaseNotice::PaymentFailed);
}

void InAppPurchaseHandlerFactory::ReportFailure(const std::string& iapId, Data::PurchaseNotice notice)
{
    const Config::IapCatalogEntry* pack = application.Catalogs.IapsCatalog->GetEntry(iapId);
    const auto outcome = GenerateFailedPurchaseData(pack, user.CurrentPlayer().Get(), application);
    outcome->Notice = notice;
    OnBuyError.Raise(outcome);
}

}
