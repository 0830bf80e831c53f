#pragma once

#include "Tovrask.Bravadon.Analytics/AnalyticsEvent.h"

#include <set>
#include <source_location>

namespace Tovrask::Bravadon::Controllers
{
struct Context;
}

namespace Tovrask::Bravadon::Data
{
struct IShopOfferData;
struct PlayerUserData;
}

namespace Tovrask::ScreenStack
{
class ScreenMachine;
}

namespace Tovrask::Bravadon::Analytics
{

class BattleStatistics;
class TutorialFlowTracker;

// The data that all trackers of a running game share.
struct AnalyticsContext
{
    AnalyticsContext(Controllers::Context& game, ScreenStack::ScreenMachine& screenMachine)
        : Game(game), ScreenMachine(screenMachine)
    {
    }

    Controllers::Context& Game;
    ScreenStack::ScreenMachine& ScreenMachine;
    Event<std::shared_ptr<const Data::IShopOfferData>> OnShopPurchase; // Raised by the trackers of the shop's pages.

    TutorialFlowTracker* TutorialFlow = nullptr; // Set before the first screen is tracked.
    // when the player last clicked a battle button or started a round
    std::optional<DateTime> LastBattleButtonClickedTime;
    std::shared_ptr<Analytics::BattleStatistics> BattleStatistics; // the last battle; null before the first one

    // Runs code of a tracker. Its errors are reported once for each place in the code, and the game goes on. Benchmarks
    // measure the time between the two calls of OnRun.
    template<class Function>
    void Try(const std::source_location& place, Function&& function) noexcept
    {
        if (OnRun)
            OnRun(/*isBeginning=*/true);
        try
        {
            function();
        }
        catch (...)
        {
            ReportOnce(place);
        }
        if (OnRun)
            OnRun(/*isBeginning=*/false);
    }

    // For benchmarks. Called before and after each piece of tracker code. Such pieces can be nested.
    static inline constinit void (*OnRun)(bool isBeginning) = nullptr;

private:
    void ReportOnce(const std::source_location& place) noexcept;

    std::set<std::pair<std::string, unsigned>> placesReported; // file and line
};

// Watches a part of the game and posts events about it. Its errors do not reach the game.
class AnalyticsTracker
{
public:
    explicit AnalyticsTracker(AnalyticsContext& analytics) : analytics(analytics) {}
    virtual ~AnalyticsTracker() = default;
    AnalyticsTracker(const AnalyticsTracker&) = delete;
    AnalyticsTracker& operator=(const AnalyticsTracker&) = delete;

protected:
    Controllers::Context& Context() const { return analytics.Game; }
    const Data::PlayerUserData& Player() const;
    AnalyticsContext& Analytics() const { return analytics; }

    // Calls a function, or a method of this tracker, at each event as long as the tracker exists. The function takes
    // either all arguments of the event or none.
    template<class... Arguments, class Handler>
    void Observe(Event<Arguments...>& event, Handler handler,
        const std::source_location& place = std::source_location::current())
    {
        subscriptions.push_back(
            event.Subscribe([this, handler = std::move(handler), place](const Arguments&... arguments) mutable
                { analytics.Try(place, [&] { Call(handler, arguments...); }); }));
    }

private:
    template<class Handler, class... Arguments>
    void Call(Handler& handler, const Arguments&... arguments)
    {
        if constexpr (std::is_invocable_v<Handler&, const Arguments&...>)
            handler(arguments...);
        else if constexpr (std::is_invocable_v<Handler&>)
            handler();
        else
            CallMethod(handler, arguments...);
    }

    template<class Tracker, class... Parameters, class... Arguments>
    void CallMethod(void (Tracker::*method)(Parameters...), const Arguments&... arguments)
    {
        Tracker& tracker = *static_cast<Tracker*>(this);
        if constexpr (sizeof...(Parameters) == 0)
            (tracker.*method)();
        else
            (tracker.*method)(arguments...);
    }

    AnalyticsContext& analytics;
    Subscriptions subscriptions;
};

}
