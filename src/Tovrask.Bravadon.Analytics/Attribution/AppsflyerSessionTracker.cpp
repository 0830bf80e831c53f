#include "Tovrask.ApplicationEvents/ApplicationEventsDispatcher.h"
#include "Tovrask.ApplicationEvents/IApplicationEventsListener.h"
#include "Tovrask.Bravadon.Analytics/AnalyticsTracker.h"
#include "Tovrask.Bravadon.Analytics/Attribution/AppsflyerEvents.h"
#include "Tovrask.Bravadon.Analytics/Stopwatch.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Data/Leagues/LeagueData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Shop/ShopData.h"
#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"
#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"
#include "Tovrask.Bravadon.Logic/Startup/ManagerFactory.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Analytics
{

namespace
{

constexpr const char* PreviousSessionsKey = "previousSessionsDurationInTicks";
constexpr const char* ForestLeague = "ForestLeague";
constexpr TimeSpan FirstDays = TimeSpan::FromDays(24);
constexpr TimeSpan FirstSevenMinutes = TimeSpan::FromMinutes(7);
constexpr TimeSpan FirstHour = TimeSpan::FromMinutes(60);
constexpr int LowBalance = 50;

constexpr std::pair<const char*, TimeSpan> SessionEvents[] = {
    {"af_user_60", TimeSpan::FromMinutes(60)},
    {"af_user_65", TimeSpan::FromMinutes(65)},
    {"af_user_70", TimeSpan::FromMinutes(70)},
};
constexpr std::pair<const char*, int> TournamentsPlayedEvents[] = {{"af_5_tournaments", 5}, {"af_8_tournaments", 8}};

// Sends events about play time, progress and purchases to the attribution service.
class AppsflyerSessionTracker
    : public AnalyticsTracker,
      public ScreenStack::IStateStackDelegate,
      public ApplicationEvents::IApplicationEventsListener
{
public:
    explicit AppsflyerSessionTracker(AnalyticsContext& analytics)
        : AnalyticsTracker(analytics), stackChanges(analytics.ScreenMachine.StackDelegates.Subscribe(this))
    {
        Context().Application.EventsDispatcher.AddListener(this);
        Observe(Context().Application.Banker.OnCurrencyChange, &AppsflyerSessionTracker::HandleCurrencyChange);
        Observe(analytics.OnShopPurchase, &AppsflyerSessionTracker::HandleShopPurchase);
    }

    ~AppsflyerSessionTracker() override { Context().Application.EventsDispatcher.RemoveListener(this); }

private:
    // ---- Time and progress ----

    void TryAddSessionEvents()
    {
        if (!IsInFirstDays())
            return; // AppsFlyer expects these events only from new players.

        if (IsForestUnlocked())
            AppsflyerEvents::SendEventIfNeeded(Context(), AppsflyerEvents::ForestUnlocked);
        TrySendForestAndDailyDealCombinationEvent();
        // The first tournament belongs to the tutorial.
        const int tournamentsAfterTutorial = Player().NumberOfTournamentsPlayed() - 1;
        for (const auto& [event, neededTournaments] : TournamentsPlayedEvents)
        {
            if (tournamentsAfterTutorial >= neededTournaments)
                AppsflyerEvents::SendEventIfNeeded(Context(), event);
        }
        for (const auto& [event, neededDuration] : SessionEvents)
        {
            if (TotalSessionDuration() > neededDuration)
                AppsflyerEvents::SendEventIfNeeded(Context(), event);
        }
    }

    void TrySendForestAndDailyDealCombinationEvent()
    {
        if (IsInFirstDays() && IsForestUnlocked() &&
            AppsflyerEvents::WasEventSent(Context(), AppsflyerEvents::DailyDeal))
            AppsflyerEvents::SendEventIfNeeded(Context(), AppsflyerEvents::DailyDealsWithForestUnlocked);
    }

    bool IsInFirstDays() const
    {
        return DateTime::UtcNow() - Context().ManagerFactory.AppTiming.FirstStartTime() < FirstDays;
    }

    bool IsForestUnlocked() const { return std::ranges::count(Player().League->UnlockedLeagues, ForestLeague) > 0; }

    TimeSpan TotalSessionDuration() const // includes earlier runs of the app that ended normally
    {
        return TimeSpan::FromTicks(Context().ManagerFactory.Preferences.GetLong(PreviousSessionsKey, 0)) +
               TimeSpan::FromSeconds(time.TotalMilliseconds() / 1000);
    }

    // ---- Purchases ----

    void HandleShopPurchase(const std::shared_ptr<const Data::IShopOfferData>& offer)
    {
        if (dynamic_cast<const Data::ShopChestsOfferData*>(offer.get()))
            return HandleChestBought();

        const auto* shopOffer = dynamic_cast<const Data::ShopOfferData*>(offer.get());
        if (shopOffer && shopOffer->DailyDeal)
            HandleDailyDealBought();
    }

    // Most events for AppsFlyer are sent only once. These events are sent for every chest.
    void HandleChestBought()
    {
        AppsflyerEvents::SendEvent(Context(), AppsflyerEvents::ChestPurchase);
        if (TotalSessionDuration() < FirstHour)
            AppsflyerEvents::SendEvent(Context(), AppsflyerEvents::ChestPurchaseIn60Minutes);
    }

    void HandleDailyDealBought()
    {
        if (TotalSessionDuration() < FirstSevenMinutes) // AppsFlyer expects only early purchases here.
            AppsflyerEvents::SendEventIfNeeded(Context(), AppsflyerEvents::DailyDeal);
        TrySendForestAndDailyDealCombinationEvent();
    }

    void HandleCurrencyChange(const Logic::CurrencyChange& change)
    {
        if (change.Operation != Logic::CurrencyChangeOperation::Subtract)
            return;

        const Config::CurrenciesCatalog& currencies = *Context().Application.Catalogs.CurrenciesCatalog;
        if (change.Currency.Entry == currencies.softCurrency)
            SendEventIfBalanceIsLow(*currencies.softCurrency, AppsflyerEvents::SoftCurrencyBelowThreshold);
        else if (change.Currency.Entry == currencies.premiumCurrency)
            SendEventIfBalanceIsLow(*currencies.premiumCurrency, AppsflyerEvents::PremiumCurrencyBelowThreshold);
    }

    void SendEventIfBalanceIsLow(const Config::CurrencyCatalogEntry& currency, const char* event)
    {
        if (Logic::GetCurrencyBalance(Player(), currency.id) <= LowBalance)
            AppsflyerEvents::SendEvent(Context(), event);
    }

    // ---- Events of the app ----

    void OnCurrentStateDidChange(const ScreenStack::StateStack&, ScreenStack::IStateBase*) override
    {
        Analytics().Try(std::source_location::current(), [this] { TryAddSessionEvents(); });
    }

    void OnApplicationResume() override
    {
        Analytics().Try(std::source_location::current(), [this] { TryAddSessionEvents(); });
    }

    // If the app is killed, the duration of this run is lost.
    void OnApplicationQuit() override
    {
        Analytics().Try(std::source_location::current(),
            [this] { Context().ManagerFactory.Preferences.Set(PreviousSessionsKey, TotalSessionDuration().Ticks()); });
    }

    const Subscription stackChanges;
    const Stopwatch time;
};

}

std::unique_ptr<AnalyticsTracker> NewAppsflyerSessionTracker(AnalyticsContext& analytics)
{
    return std::make_unique<AppsflyerSessionTracker>(analytics);
}

}
