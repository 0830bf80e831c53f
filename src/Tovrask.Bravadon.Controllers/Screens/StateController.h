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

// The part of a StateController that does not depend on the classes of its views.
class StateControllerBase : public IStateBase, public AutoOpenStates::IStateSchedule, public AutoOpenStates::IStateIdle
{
public:
    const Entries& Schedule() const override { return schedule; }

    // The screen's settings for the bars at the bottom and at the top. If null, the bars stay as the screen below has
    // set them.
    virtual std::optional<Data::NavigationalSettings> NavigationalSettings() { return {}; }
    virtual std::optional<Data::CurrencyStatusSettings> CurrencyStatusSettings() { return {}; }

    bool HideDbgButton = false; // hides the developer's button while this screen is on top
    std::string DbgButtonName = "DBG";

protected:
    // `id` is the screen's id in the catalog of screens.
    StateControllerBase(Controllers::Context& context, std::string id, ScreenType screenType);
    explicit StateControllerBase(const Config::ScreenStateCatalogEntry& catalogEntry); // if there is no context yet

    Controllers::Context& Context() const { return Need(context); }
    void SetContext(Controllers::Context& newContext) { context = &newContext; }

    AssetBundles::IAssetLoaderFactory& AssetFactory() { return assetFactory; } // keeps assets until the screen ends
    Timers::ITimerFactory& TimerFactory() { return timerFactory; }             // Timers end when another screen opens.
    StateTimers& StateTimerFactory() { return stateTimers; } // Each timer has its own TimerBehaviourOnBackground.
    Pooling::InstanceProvider& InstanceProvider() { return instanceProvider; }
    CancellationToken AcquireCancellationToken() const { return cancellation.Token(); } // cancelled with the screen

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
    void StopListening() { subscriptions.clear(); } // Call this if a second tap must have no effect.

    Timers::Timer& Every(float seconds, std::function<void()> action,
        TimerBehaviourOnBackground behaviour = TimerBehaviourOnBackground::Pause);

    // Closes this screen and runs the action when the screen below is in front again. While a screen is leaving, no
    // other screen can be pushed or popped. So a push right after PopState would be lost.
    void PopStateThen(std::function<void()> action);

    // Starts a countdown on the view, and ends the view's previous countdown. By default, the countdown is not updated
    // while another screen is on top, so onEnd may be called late. Without an end time, the view is hidden. If the end
    // time has passed before this call, onEnd is not called.
    //   BindCountdown(UiView().Countdown(), offer.EndTime, [this] { Refresh(); });
    CountdownTimerController& BindCountdown(Views::CountdownTimerUiView& view, Logic::CountdownTimerModel model,
        std::function<void()> onEnd = {}, TimerBehaviourOnBackground behaviour = TimerBehaviourOnBackground::Pause);
    void BindCountdown(Views::CountdownTimerUiView& view, std::optional<DateTime> endTime,
        std::function<void()> onEnd = {}, std::string localizationKey = {});
    void StopCountdown(Views::CountdownTimerUiView& view) { countdowns.erase(&view); }

    TooltipCreator Tooltip(); // for this screen; callers must include TooltipCreator.h

    // For a popup that sells something. As soon as `canBeHad` returns false, a message replaces the popup and says that
    // the offer has ended. This is checked regularly. The popup must also call CloseIfOfferHasEnded right before it
    // takes the price.
    //   OfferWhile([this] { return Model.IsRunning(); });
    void OfferWhile(std::function<bool()> canBeHad);
    bool CloseIfOfferHasEnded(); // Returns true if the offer has ended.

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

    // Returns the config of class T that authors have set for this screen. Throws if there is none.
    template<class T>
    const T& GetStateAsset() const
    {
        return *As<const T>(&FindStateAsset(
            [](const Config::StateConfig& asset) { return dynamic_cast<const T*>(&asset) != nullptr; }));
    }

    // Call this if the player will return to this screen. The screen then opens faster.
    void PrepareNextOpening() const;

    Task<> LoadAsync() override;
    void Load(); // Overrides of LoadAsync call this if they must not wait. No views are created in advance.
    void Unload() override;
    void DestroyViews() override;
    void OnTransitionOutStarted() override;
    void OnTransitionInCompleted() override;
    void OnCreate() override;
    void OnDestroy() override;

    void OnPassAllAutoOpenStates() override { OnIdle(); }
    virtual void OnIdle() {} // Called when no other screen will open automatically.

    virtual void OnBackButtonPressed();
    virtual void HandleEmptyButtonPress() {}

    const AssetBundles::ViewTemplate* UiViewTemplate() const;
    const AssetBundles::ViewTemplate* WorldViewTemplate() const;

    bool PopStateOnBackButtonPressed = true;
    bool IgnoreTutorialBackButtonBehaviour = false; // If true, the player can leave the screen during the tutorial.
    Entries schedule;                               // what the screen opens automatically, the most important first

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
    std::function<bool()> canBeHad; // null if the offer is always available
    std::map<const Views::CountdownTimerUiView*, std::shared_ptr<CountdownTimerController>> countdowns;
};

// The base of every screen. It connects the screen's views with its model.
//
// Override OnCreate to fill the views and to Listen to their events. Overrides of OnCreate and OnDestroy must call the
// base's function first.
// The base's OnDestroy ends the screen's tasks and its subscriptions. Then the views are deleted, and a moment later
// the screen with its members. So an override of OnDestroy only clears members that need the views. Work that must
// finish after the screen has gone, such as a purchase, belongs to a service of the context.
template<class TUiView, class TWorldView = Views::StateWorldView>
class StateController : public ScreenStack::StateBase<TUiView, TWorldView, StateControllerBase>
{
protected:
    using ScreenStack::StateBase<TUiView, TWorldView, StateControllerBase>::StateBase;

    void InstantiateViews() override
    {
        if (const AssetBundles::ViewTemplate* view = this->UiViewTemplate())
            this->uiView = As<TUiView>(&view->Create(/*parent=*/nullptr));
        if (const AssetBundles::ViewTemplate* view = this->WorldViewTemplate())
            this->worldView = As<TWorldView>(&view->Create(/*parent=*/nullptr));
    }
};

}
