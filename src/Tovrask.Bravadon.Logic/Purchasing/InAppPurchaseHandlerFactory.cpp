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
    return order && order->IapId == receipt.Id ? order : New<Order>();
}

void ForgetOrder(std::string_view key)
{
    if (Orders().HasKey(key))
        Guard([&] { Orders().Unset(key); });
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
    const auto refuse = [&](Data::PurchaseNotice notice)
    {
        const auto refusal = std::make_shared<Data::PurchaseData>();
        refusal->IapPack = pack;
        refusal->Notice = notice;
        OnBuyError.Raise(refusal);
    };
    if (!pack)
        return refuse(Data::PurchaseNotice::NotForSaleNow);
    if (IsUnderWay(*pack, request))
    {
        // Otherwise, the player would read that the goods of this offer are on their way.
        if (IsOnlyOtherOfferUnderWay(*pack, request))
            return refuse(Data::PurchaseNotice::NotForSaleNow);
        return ReportPending(pack->id);
    }
    if (!CanStillBeHad(*pack, request, *user.CurrentPlayer(), application))
        return refuse(Data::PurchaseNotice::OfferHasEnded);
    if (!CanDeliver(*pack, request))
        return refuse(Data::PurchaseNotice::NotForSaleNow);

    storeCashier.Buy(request);
}

// Returns true if an unfinished purchase contains the same goods. An unpaid order of the same product with the same
// CustomData does not count, so that the player can order again. The store then joins both orders.
bool InAppPurchaseHandlerFactory::IsUnderWay(
    const Config::IapCatalogEntry& pack, const Store::InAppPurchaseData& request) const
{
    const auto isForIt = [&](const Receipt& receipt)
    {
        const Config::IapCatalogEntry* other = application.Catalogs.IapsCatalog->GetEntry(receipt->Id);
        return other && SellTheSame(pack, *other);
    };
    const auto isForOther = [&](const Receipt& receipt)
    { return isForIt(receipt) && (receipt->Id != pack.id || GetOrder(*receipt)->CustomData != request.CustomData); };
    return std::ranges::any_of(owed, isForIt) || std::ranges::any_of(unpaid, isForOther);
}

// Several leagues may sell their offers as the same product. Returns true if `pack` is such a product, and no
// unfinished purchase can be for the requested offer.
bool InAppPurchaseHandlerFactory::IsOnlyOtherOfferUnderWay(
    const Config::IapCatalogEntry& pack, const Store::InAppPurchaseData& request) const
{
    const auto mayBeThis = [&](const Receipt& receipt)
    {
        const std::string offer = GetOrder(*receipt)->CustomData; // Empty if the order was made on another device.
        return receipt->Id == pack.id && (offer.empty() || offer == request.CustomData);
    };
    return pack.handlerType == InAppPurchaseHandlerType::SpecialOffer && std::ranges::none_of(owed, mayBeThis) &&
           std::ranges::none_of(unpaid, mayBeThis);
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
    // The store reports purchases from an earlier run while the game starts. No screen waits for their goods. So these
    // goods are only granted when no other saved game can replace the player any more. The gift for signing up early
    // need not wait, because this gift is copied to the other saved game.
    const bool isFromEarlierRun = !ReadyToDeliverPurchases;
    const bool canWait = isFromEarlierRun && !IsForSigningUpEarly(application.Catalogs, *receipt);
    std::erase_if(unpaid, [&](const Receipt& other) { return other->Id == receipt->Id; });
    owed.push_back(receipt);
    for (bool isFirstTry = true;; isFirstTry = false)
    {
        // A temporary player would lose the goods.
        while (!ReadyToDeliverPurchases || user.CurrentPlayer()->IsTemporary || (canWait && MayBeReplaced()))
            co_await Delay(ReadinessPollTime);
        if (TryDeliver(receipt, isFirstTry))
            co_return;
        co_await Delay(RetryTime);
    }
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

    Outcome granted;    // null if the player already has the goods
    Outcome unreported; // null if the delivery was already reported
    try
    {
        // `owed` is checked, too, because HasGoods cannot find purchases without a transaction id.
        const bool isOwed = std::ranges::count(owed, receipt) > 0;
        if (isOwed && !HasGoods(*user.CurrentPlayer(), *receipt))
        {
            granted = Grant(*pack, *receipt);
            unreported = granted;
        }
        else if (isOwed) // The player has the goods, but the game may have ended before the delivery was reported.
            unreported = DescribeUnreported(*pack, *receipt);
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

    const bool isConfirmed = TrySaveAndConfirm(*receipt, unreported, /*reportsErrors=*/isFirstTry || granted);
    ReportDelivery(receipt->TransactionId, unreported); // Only needed if the player could not be saved.
    if (granted && IsWatchedByBackend(pack->handlerType))
        Guard([&] { OnUserStateDue.Raise(); });
    if (granted)
        Guard([&] { OnBuySuccess.Raise(granted); });
    return isConfirmed;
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

bool InAppPurchaseHandlerFactory::TrySaveAndConfirm(
    const Store::StoreManagerBuyCompleteData& receipt, Outcome& unreported, bool reportsErrors)
{
    try
    {
        SaveAndConfirm(receipt, unreported);
        return true;
    }
    catch (...)
    {
        if (reportsErrors)
            Report(std::current_exception());
        return false;
    }
}

// The delivery is noted in the journal directly after it was reported. If the game ended in between, the delivery would
// be reported twice. In the reverse order, it might never be reported.
void InAppPurchaseHandlerFactory::SaveAndConfirm(const Store::StoreManagerBuyCompleteData& receipt, Outcome& unreported)
{
    application.Players.SavePlayer(*user.CurrentPlayer());
    application.Players.SecurePlayer();
    ReportDelivery(receipt.TransactionId, unreported);
    if (!receipt.TransactionId.empty())
        Journal().Set(receipt.TransactionId, Delivered);
    storeCashier.MarkPurchaseAsProcessed(receipt);
    ForgetOrder(receipt.TransactionId);
    ForgetOrder(receipt.Id); // Otherwise, a later order from another device would get the goods of this order.
}

void InAppPurchaseHandlerFactory::ReportDelivery(const std::string& transactionId, Outcome& unreported)
{
    if (!unreported)
        return;

    const Outcome delivery = std::exchange(unreported, nullptr); // Prevents a second report.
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
    else // This version does not have the product. A newer version will deliver the goods.
        OnBuyError.Raise(outcome);
}

void InAppPurchaseHandlerFactory::HandleBuyError(const Store::BuyErrorEventArgs& error)
{
    // If the player cancels, `unpaid` does not change, because an earlier order of the product may still be paid.
    const bool isCanceled = error.ErrorCode == Store::BuyErrorCode::Canceled;
    const auto isForProduct = [&](const Receipt& receipt) { return receipt->Id == error.IapId; };
    if (!isCanceled)
        std::erase_if(unpaid, isForProduct);
    if (std::ranges::none_of(unpaid, isForProduct)) // A payment that may still arrive needs the saved order.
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
