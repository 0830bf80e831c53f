#include "Tovrask.Bravadon.Logic/Purchasing/InAppPurchaseHandlerFactory.h"

#include "Host/Platform.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Shop/IapsCatalog.h"
#include "Tovrask.Bravadon.Data/Onboarding/OnboardingData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Statistics/StatisticsData.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/PlayerRepository.h"
#include "Tovrask.Bravadon.Logic/Purchasing/PurchasedGoods.h"
#include "Tovrask.Bravadon.Logic/Restore/UserStateHandler.h"
#include "Tovrask.Bravadon.Logic/SpecialOffers/SpecialOfferRules.h"
#include "Tovrask.Bravadon.Logic/Statistics/PlayStatistics.h"

namespace Tovrask::Bravadon::Logic
{
using Config::InAppPurchaseHandlerType;

namespace
{
constexpr TimeSpan ReadinessPollTime = TimeSpan::FromMilliseconds(100);

// By transaction. Before the goods are granted it notes the date under which the player's statistics will list them,
// and when the player is saved that they are delivered. If the app ends in between, the statistics tell which it is.
// The date is what the device's clock has shown: saved statistics no longer know its zone.
Host::PreferenceStore& Journal() { return Host::Platform::Current().preferences.Open("Deliveries"); }
constexpr std::string_view Delivered = "delivered";

std::string NoteOf(DateTime date) { return std::to_string(date.UnixMilliseconds()); }

bool HasGoods(const Data::PlayerUserData& player, const Store::StoreManagerBuyCompleteData& receipt)
{
    const std::string* note = Journal().TryGet(receipt.TransactionId);
    const auto isListed = [&](const Ref<Data::IapStatisticData>& purchase)
    { return purchase->Id == receipt.Id && purchase->Date && NoteOf(*purchase->Date) == *note; };
    return note &&
           (*note == Delivered || std::ranges::any_of(player.Statistics->IapStatistics->IapPurchases, isListed));
}

// Its gift is only noted, and whoever replaces the player takes the note over.
bool IsForSigningUpEarly(const Config::Catalogs& catalogs, const Store::StoreManagerBuyCompleteData& receipt)
{
    const Config::IapCatalogEntry* pack = catalogs.IapsCatalog->GetEntry(receipt.Id);
    return pack && pack->handlerType == InAppPurchaseHandlerType::PreRegistration;
}

bool IsWatchedByBackend(InAppPurchaseHandlerType type)
{
    using enum InAppPurchaseHandlerType;
    return type == BattlePass || type == VaultStandard || type == VaultPremium;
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

Task<> InAppPurchaseHandlerFactory::DeliverAsync(Receipt receipt)
{
    const bool canWait = !ReadyToDeliverPurchases && !IsForSigningUpEarly(application.Catalogs, *receipt);
    while (!ReadyToDeliverPurchases || user.CurrentPlayer()->IsTemporary || // A guest could not keep it.
           (canWait && MayBeReplaced()))
        co_await Delay(ReadinessPollTime);
    Deliver(*receipt);
}

// By the game that the backend offers, or when the tutorial is skipped. The goods would go with the old player.
bool InAppPurchaseHandlerFactory::MayBeReplaced() const
{
    return !user.CurrentPlayer()->Onboarding->IsInitialTutorialDone() ||
           (application.UserStateHandler && application.UserStateHandler->IsRestoreAvailable());
}

void InAppPurchaseHandlerFactory::Deliver(const Store::StoreManagerBuyCompleteData& receipt)
{
    const Config::IapCatalogEntry* pack = application.Catalogs.IapsCatalog->GetEntry(receipt.Id);
    if (!pack)
        return Fail(receipt.Id);
    if (HasGoods(*user.CurrentPlayer(), receipt))
        return SaveAndConfirm(receipt);

    Outcome outcome;
    try
    {
        outcome = Grant(*pack, receipt.TransactionId);
    }
    catch (...)
    {
        Report(std::make_exception_ptr(
            Exception("Cannot get in app purchase data for iap: " + pack->id, std::current_exception())));
        return Fail(receipt.Id);
    }

    Guard([&] { SaveAndConfirm(receipt); }); // The player has the goods, and the store will ask again.
    if (IsWatchedByBackend(pack->handlerType))
        Guard([&] { OnUserStateDue.Raise(); });
    OnBuySuccess.Raise(outcome);
}

InAppPurchaseHandlerFactory::Outcome InAppPurchaseHandlerFactory::Grant(
    const Config::IapCatalogEntry& pack, const std::string& transactionId)
{
    const DateTime date = DateTime::Now();
    if (!transactionId.empty())
        Journal().Set(transactionId, NoteOf(date));

    Data::PlayerUserData& player = *user.CurrentPlayer();
    const Outcome outcome = GrantPurchasedGoods(pack, player, application);
    if (pack.handlerType == InAppPurchaseHandlerType::PreRegistration) // A gift, and twice is the same as once.
        return outcome;

    SetLastIapBoughtTournamentNumber(player);
    AddIapPurchaseStatistic(*player.Statistics->IapStatistics, pack.id);
    player.Statistics->IapStatistics->IapPurchases.back()->Date = date;
    return outcome;
}

void InAppPurchaseHandlerFactory::SaveAndConfirm(const Store::StoreManagerBuyCompleteData& receipt)
{
    application.Players.SavePlayer(*user.CurrentPlayer());
    if (!receipt.TransactionId.empty())
        Journal().Set(receipt.TransactionId, Delivered);
    storeCashier.MarkPurchaseAsProcessed(receipt);
}

void InAppPurchaseHandlerFactory::HandleBuyPending(const Receipt& receipt)
{
    const auto outcome = std::make_shared<Data::PurchaseData>();
    outcome->IapPack = application.Catalogs.IapsCatalog->GetEntry(receipt->Id);
    (outcome->IapPack ? OnBuyPending : OnBuyError).Raise(outcome);
}

void InAppPurchaseHandlerFactory::HandleBuyError(const Store::BuyErrorEventArgs& error) { Fail(error.IapId); }

void InAppPurchaseHandlerFactory::Fail(const std::string& iapId)
{
    const Config::IapCatalogEntry* pack = application.Catalogs.IapsCatalog->GetEntry(iapId);
    OnBuyError.Raise(GenerateFailedPurchaseData(pack, user.CurrentPlayer().Get(), application));
}
}
