#pragma once

#include "Tovrask.AssetBundles/AssetLoader.h"
#include "Tovrask.AssetBundles/ViewTemplate.h"
#include "Tovrask.AutoOpenStates/IAutoOpenState.h"
#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Controllers/Screens/StateTimers.h"
#include "Tovrask.Bravadon.Data/Navigation/NavigationData.h"
#include "Tovrask.Bravadon.Logic/Countdowns/CountdownTimerModel.h"
#include "Tovrask.Bravadon.Views/Screens/BaseStateUiView.h"
#include "Tovrask.Pooling/InstanceProvider.h"
#include "Tovrask.ScreenStack/StateBase.h"

#include <map>

namespace Tovrask::Bravadon::Config
{
struct ScreenStateCatalogEntry;
struct StateConfig;
}

namespace Tovrask::Bravadon::Views
{
class CountdownTimerUiView;
}

namespace Tovrask::Bravadon::Controllers
{

class CountdownTimerController;
class TooltipCreator;

using ScreenStack::IStateBase;
using ScreenStack::ScreenType;

// A screen without the classes of its views: see StateController.
class StateControllerBase : public IStateBase, public AutoOpenStates::IStateSchedule, public AutoOpenStates::IStateIdle
{
public:
    const Entries& Schedule() const override { return schedule; }

    // What it wants of the bars at the bottom and at the top. None: the same as the screen below it.
    virtual std::optional<Data::NavigationalSettings> NavigationalSettings() { return {}; }
    virtual std::optional<Data::CurrencyStatusSettings> CurrencyStatusSettings() { return {}; }

    bool HideDbgButton = false; // the developer's, while this screen is on top
    std::string DbgButtonName = "DBG";

protected:
    // The id is the one in the catalog of screens.
    StateControllerBase(Controllers::Context& context, std::string id, ScreenType screenType);
    explicit StateControllerBase(const Config::ScreenStateCatalogEntry& catalogEntry); // before there is a context

    Controllers::Context& Context() const { return Need(context); }
    void SetContext(Controllers::Context& newContext) { context = &newContext; }

    AssetBundles::IAssetLoaderFactory& AssetFactory() { return assetFactory; } // for as long as the screen lives
    Timers::ITimerFactory& TimerFactory() { return timerFactory; }             // until another screen comes
    StateTimers& StateTimerFactory() { return stateTimers; }                   // each as it likes
    Pooling::InstanceProvider& InstanceProvider() { return instanceProvider; }
    CancellationToken AcquireCancellationToken() const { return cancellation.Token(); } // cancelled when it ends

    // Calls a function, or a method of this screen, at each event until the screen is destroyed.
    template<class... Arguments, class Handler>
    void Listen(Event<Arguments...>& event, Handler handler)
    {
        subscriptions.push_back(event.Subscribe(std::move(handler)));
    }
    template<class... Arguments, class Method, class Screen>
    void Listen(Event<Arguments...>& event, Method Screen::*method)
    {
        subscriptions.push_back(event.Subscribe(static_cast<Screen*>(this), method));
    }
    void StopListening() { subscriptions.clear(); } // for what a second tap must not do again

    Timers::Timer& Every(float seconds, std::function<void()> action,
        TimerBehaviourOnBackground behaviour = TimerBehaviourOnBackground::Pause);

    // Closes this screen and acts when the one below is in front again. While a screen is leaving, no other can be
    // pushed or popped, so a plain call after PopState would be lost.
    void PopStateThen(std::function<void()> action);

    // Counts down on the view, in place of what did so before, and goes on after a popup. Without an end the view is
    // hidden. An end that has passed already is not told.
    //   BindCountdown(UiView().Countdown(), offer.EndTime, [this] { Refresh(); });
    CountdownTimerController& BindCountdown(Views::CountdownTimerUiView& view, Logic::CountdownTimerModel model,
        std::function<void()> onEnd = {}, TimerBehaviourOnBackground behaviour = TimerBehaviourOnBackground::Pause);
    void BindCountdown(Views::CountdownTimerUiView& view, std::optional<DateTime> endTime,
        std::function<void()> onEnd = {}, std::string localizationKey = {});
    void StopCountdown(Views::CountdownTimerUiView& view) { countdowns.erase(&view); }

    TooltipCreator Tooltip(); // for this screen; whoever calls it includes TooltipCreator.h

    // For a question that has a price. Once its goods can no longer be had, it gives way to a message that says so: by
    // itself, or at the latest when it asks IsStillOffered, as it must right before it takes anything.
    //   OfferWhile([this] { return Model.IsRunning(); });
    void OfferWhile(std::function<bool()> canBeHad);
    bool IsStillOffered();

    template<class T>
    T& GetAutoOpenStateByType() const
    {
        for (const auto& entry : schedule)
        {
            if (auto* const found = dynamic_cast<T*>(entry.get()))
                return *found;
        }
        throw ArgumentException("Cannot find auto open state of type " + NameOf(typeid(T)));
    }

    // What authors set for this screen. Throws when there is nothing of this class.
    template<class T>
    const T& GetStateAsset() const
    {
        return *As<const T>(&FindStateAsset(
            [](const Config::StateConfig& asset) { return dynamic_cast<const T*>(&asset) != nullptr; }));
    }

    // For a screen to which the player will return: it opens sooner.
    void PrepareNextOpening() const;

    Task<> LoadAsync() override;
    void Load(); // For a LoadAsync that must not wait: makes no views ahead.
    void Unload() override;
    void DestroyViews() override;
    void OnTransitionOutStarted() override;
    void OnTransitionInCompleted() override;
    void OnCreate() override;
    void OnDestroy() override;

    void OnPassAllAutoOpenStates() override { OnIdle(); }
    virtual void OnIdle() {} // Nothing more opens by itself.

    virtual void OnBackButtonPressed();
    virtual void HandleEmptyButtonPress() {}

    const AssetBundles::ViewTemplate* UiViewTemplate() const;
    const AssetBundles::ViewTemplate* WorldViewTemplate() const;

    bool PopStateOnBackButtonPressed = true;
    bool IgnoreTutorialBackButtonBehaviour = false; // It may be left before the tutorial is done.
    Entries schedule;                               // What it opens by itself, the most important first.

private:
    AssetBundles::IAssetLoader& Views();
    std::map<std::string, int, std::less<>> NeededViews() const;
    void HandleBackButtonPress();
    void TryOpenHomeStateOrTournament();
    bool IsTutorialProtected() const;
    const Config::StateConfig& FindStateAsset(bool (*isWanted)(const Config::StateConfig&)) const;

    Controllers::Context* context = nullptr;
    const Config::ScreenStateCatalogEntry* catalogEntry;
    AssetBundles::AssetLoaderFactory assetFactory;
    AssetBundles::IAssetLoader* views = nullptr;
    Timers::TimerFactory timerFactory;
    StateTimers stateTimers;
    Pooling::InstanceProvider instanceProvider;
    CancellationSource cancellation;
    Subscriptions keys;
    Subscriptions subscriptions;
    Subscription afterPop;
    std::function<bool()> canBeHad; // None: always.
    std::map<const Views::CountdownTimerUiView*, std::shared_ptr<CountdownTimerController>> countdowns;
};

// The base of every screen: connects its views with its model.
//
// Override OnCreate to show what the screen shows and to Listen to its views; call the base's first, also in OnDestroy.
// Its tasks end there, and it hears no more events. Its views go next, and a moment later the screen with its members:
// only those that would miss the views are cleared in OnDestroy. What must finish after the screen has gone, such as a
// purchase, belongs to a service of the context.
template<class TUiView, class TWorldView = Views::StateWorldView>
class StateController : public ScreenStack::StateBase<TUiView, TWorldView, StateControllerBase>
{
protected:
    using ScreenStack::StateBase<TUiView, TWorldView, StateControllerBase>::StateBase;

    void InstantiateViews() override
    {
        if (const AssetBundles::ViewTemplate* view = this->UiViewTemplate())
            this->uiView = As<TUiView>(&view->Create(nullptr));
        if (const AssetBundles::ViewTemplate* view = this->WorldViewTemplate())
            this->worldView = As<TWorldView>(&view->Create(nullptr));
    }
};

}
