#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"

#include "Base/FrameTime.h"
#include "Host.Qt/Bundles/SpareViews.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Catalogs/ScreenStatesCatalog.h"
#include "Tovrask.Bravadon.Config/States/StateConfig.h"
#include "Tovrask.Bravadon.Controllers/Countdowns/CountdownTimerController.h"
#include "Tovrask.Bravadon.Controllers/MessageBoxes/MessageBoxFactory.h"
#include "Tovrask.Bravadon.Controllers/Navigation/NavigationController.h"
#include "Tovrask.Bravadon.Controllers/Startup/StartupStateController.h"
#include "Tovrask.Bravadon.Controllers/Tooltips/TooltipCreator.h"
#include "Tovrask.Bravadon.Data/Onboarding/OnboardingData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"
#include "Tovrask.Timers/Timer.h"

namespace Tovrask::Bravadon::Controllers
{

namespace
{

// Time for the work of LoadAsync overrides, such as preparing armies, maps or lists. If a frame has less time left,
// this work starts in the next frame.
constexpr std::chrono::milliseconds TimeToLoadMore(4);
constexpr float OfferCheckSeconds = 0.5f;

// PopState only closes a screen that is on top, is not the root and is not already closing.
bool CanPop(const IStateBase& state, const ScreenStack::StateStack& stack)
{
    const bool isClosing = state.GetLifecycleState() == ScreenStack::LifecycleState::Popped;
    return &state == stack.CurrentState() && &state != stack.RootState() && !isClosing;
}

}

StateControllerBase::StateControllerBase(Controllers::Context& context, std::string id, ScreenType screenType)
    : IStateBase(std::move(id), screenType),
      context(&context),
      catalogEntry(Need(context.Application.Catalogs.ScreenStatesCatalog).GetEntry(Id()))
{
}

StateControllerBase::StateControllerBase(const Config::ScreenStateCatalogEntry& catalogEntry)
    : IStateBase(catalogEntry.id, ScreenType::Opaque), catalogEntry(&catalogEntry)
{
}

Timers::Timer& StateControllerBase::Every(
    float seconds, std::function<void()> action, TimerBehaviourOnBackground behaviour)
{
    const auto timer = stateTimers.After(seconds, behaviour, std::move(action));
    timer->Repeat = true;
    return *timer;
}

void StateControllerBase::PopStateThen(std::function<void()> action)
{
    const ScreenStack::StateStack& stack = Machine().Stack();
    if (CanPop(*this, stack)) // If this screen does not close, the action must not run.
    {
        IStateBase& screenBelow = *stack.States()[stack.States().size() - 2];
        afterPop = screenBelow.OnBroughtToFront.Subscribe(
            [this, action = std::move(action)](IStateBase&)
            {
                // The subscription ends with this call, so that the action runs only once.
                const Subscription once = std::move(afterPop);
                if (action)
                    action();
            });
    }
    PopState();
}

CountdownTimerController& StateControllerBase::BindCountdown(Views::CountdownTimerUiView& view,
    Logic::CountdownTimerModel model, std::function<void()> onEnd, TimerBehaviourOnBackground behaviour)
{
    const auto countdown =
        std::make_shared<CountdownTimerController>(std::move(model), view, stateTimers.GetTimerFactory(behaviour));
    if (onEnd)
        countdown->OnTimerEnded.Add(std::move(onEnd));
    countdowns[&view] = countdown;
    stateTimers.PauseIfInBack(); // Otherwise, the new timer would run although another screen covers this one.
    return *countdown;
}

void StateControllerBase::BindCountdown(Views::CountdownTimerUiView& view, std::optional<DateTime> endTime,
    std::function<void()> onEnd, std::string localizationKey)
{
    view.SetActive(endTime.has_value());
    if (!endTime)
        return StopCountdown(view);

    BindCountdown(view, {.EndTime = *endTime, .LocalizationKey = std::move(localizationKey)}, std::move(onEnd));
}

TooltipCreator StateControllerBase::Tooltip() { return {Context(), Machine(), *this}; }

void StateControllerBase::OfferWhile(std::function<bool()> condition)
{
    canBeHad = std::move(condition);
    Every(OfferCheckSeconds, [this] { CloseIfOfferHasEnded(); });
}

// Returns true if the offer has ended.
bool StateControllerBase::CloseIfOfferHasEnded()
{
    const bool hasEnded = canBeHad && !canBeHad(); // Without `canBeHad`, the offer is always available.
    if (hasEnded && IsInFront())                   // A covered screen is closed when it is in front again.
        ReplaceState(MessageBoxFactory::CreateOfferEndedMessage(Context()));
    return hasEnded;
}

// Creates the screen's views in advance. If the screen was shown before, this includes all views that its OnCreate
// created at that time.
Task<> StateControllerBase::LoadAsync()
{
    co_await Views().LoadAsync();
    co_await Host::SpareViews::Current().MakeAsync(NeededViews());
    // Derived classes load more after this function. If this frame has too little time left, they start in the next
    // frame.
    co_await FrameWithTimeFor(TimeToLoadMore);
}

void StateControllerBase::PrepareNextOpening() const { Host::SpareViews::Current().MakeInQuiet(NeededViews()); }

Host::SpareViews::Counts StateControllerBase::NeededViews() const
{
    Host::SpareViews::Counts needed = Host::SpareViews::Current().NeededFor(Id()); // the views that OnCreate creates
    // The screen's own UI view and world view are created before OnCreate, so they are not counted yet.
    for (const AssetBundles::ViewTemplate* view : {UiViewTemplate(), WorldViewTemplate()})
    {
        if (view)
            ++needed[view->Name()];
    }
    return needed;
}

void StateControllerBase::Load() { Views().Load(); }

// Returns the loader that loads the screen's UI view and its world view together.
AssetBundles::IAssetLoader& StateControllerBase::Views()
{
    if (views)
        return *views;
    if (!catalogEntry)
        throw ArgumentNullException(
            "stateCatalogEntry", "content/catalogs/ScreenStates.json does not name '" + Id() + "'.");

    views = &assetFactory.NewLoader();
    for (const AssetReference& view : {catalogEntry->uiView, catalogEntry->worldView})
    {
        if (view.RuntimeKeyIsValid())
            views->AddAssetReference(view);
    }
    return *views;
}

void StateControllerBase::Unload()
{
    views = nullptr;
    assetFactory.Dispose();
}

void StateControllerBase::DestroyViews()
{
    if (ScreenStack::IStateUiView* const view = BaseUiView())
        view->Transform().Destroy();
    if (ScreenStack::IStateWorldView* const view = BaseWorldView())
        view->Transform().Destroy();
}

void StateControllerBase::OnTransitionOutStarted()
{
    timerFactory.Dispose();
    stateTimers.SendToBack();
}

void StateControllerBase::OnTransitionInCompleted()
{
    stateTimers.BringToFront();
    CloseIfOfferHasEnded();
}

void StateControllerBase::OnCreate()
{
    Host::SpareViews::Current().Watch(Id()); // counts the new views, so that the next LoadAsync makes them in advance
    auto& view = *As<Views::BaseStateUiView>(&Need(BaseUiView()));
    // StopListening does not end these subscriptions, so the back button always works.
    keys.push_back(view.OnBackButtonPressed.Subscribe(this, &StateControllerBase::HandleBackButtonPress));
    keys.push_back(view.OnEmptyButtonPressed.Subscribe(this, &StateControllerBase::HandleEmptyButtonPress));
}

void StateControllerBase::OnDestroy()
{
    EndTasks();
    keys.clear();
    StopListening();
    schedule.clear();
    countdowns.clear();
    timerFactory.Dispose();
    stateTimers.Dispose();
    cancellation.Cancel();
    instanceProvider.DestroyAllInstances();
}

void StateControllerBase::HandleBackButtonPress()
{
    const ScreenStack::ScreenMachine& machine = Machine();
    if (machine.CurrentState() == this && !machine.TouchLocker.IsLocked() && machine.PendingTransitions().empty())
        OnBackButtonPressed();
}

void StateControllerBase::OnBackButtonPressed()
{
    if (IsTutorialProtected()) // During the tutorial, the player can leave the game, but not this screen.
        return PushState(MessageBoxFactory::CreateExitGameMessage(Context()));
    if (!PopStateOnBackButtonPressed)
        return;
    if (Machine().RootState() == this) // There is no screen below the root to which the player could return.
        return TryOpenHomeStateOrTournament();
    PopState();
}

void StateControllerBase::TryOpenHomeStateOrTournament()
{
    const auto settings = NavigationalSettings();
    if (!settings)
        return;

    // If the navigation bar is hidden, the player must stay on this screen, unless the settings allow the back button.
    if (!settings->HideNavigationBar || settings->EnableBackButtonPress)
        Need(Context().NavigationController).OpenHomeStateOrTournament();
}

// Returns true if the back button must not close this screen, because the player has not finished the initial tutorial.
bool StateControllerBase::IsTutorialProtected() const
{
    if (IgnoreTutorialBackButtonBehaviour)
        return false;
    if (MessageBoxFactory::IsMessageBox(this, MessageBoxType::ExitGame))
        return false; // This message asks whether to leave the game. The back button closes it.
    if (dynamic_cast<const StartupStateController*>(Machine().RootState()))
        return false; // During startup, there may be no player yet.

    return !Context().User.CurrentPlayer()->Onboarding->IsInitialTutorialDone();
}

const AssetBundles::ViewTemplate* StateControllerBase::UiViewTemplate() const
{
    const AssetReference& view = catalogEntry->uiView;
    return view.RuntimeKeyIsValid() ? &Need(views).GetAsset<AssetBundles::ViewTemplate>(view) : nullptr;
}

const AssetBundles::ViewTemplate* StateControllerBase::WorldViewTemplate() const
{
    const AssetReference& view = catalogEntry->worldView;
    return view.RuntimeKeyIsValid() ? &Need(views).GetAsset<AssetBundles::ViewTemplate>(view) : nullptr;
}

const Config::StateConfig& StateControllerBase::FindStateAsset(bool (*isWanted)(const Config::StateConfig&)) const
{
    for (const Config::StateConfig* asset : catalogEntry->assets)
    {
        if (isWanted(*asset))
            return *asset;
    }
    throw ArgumentException("The screen " + Id() + " has no asset of this type.");
}

}
