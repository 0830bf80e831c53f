#include "Tovrask.Bravadon.Controllers/Rewards/HubRewardStateController.h"

#include "Tovrask.Bravadon.Controllers/Screens/AutoOpen.h"

namespace Tovrask::Bravadon::Controllers
{

namespace
{

constexpr float LongestSeconds = 20;

}

HubRewardStateController::HubRewardStateController(
    Controllers::Context& context, const Logic::HubRewardAnimationModel& model, HubRewardStateArgs args)
    : StateController(context, StateName, ScreenType::Transparent), model(model), args(args)
{
}

void HubRewardStateController::OnCreate()
{
    StateController::OnCreate();
    Timers::ITimerFactory& timers = StateTimerFactory().GetTimerFactory(TimerBehaviourOnBackground::Pause);
    animation.emplace(Context(), UiView().RewardAnimationUiView(), model, args, AssetFactory(), timers);
    currencies.emplace(*animation, *Context().CurrencyStatusController, model);
    if (args.ChampionPanelController)
        champions.emplace(*animation, *args.ChampionPanelController);
    artifacts.emplace(*animation, model, args, AssetFactory(), timers);
    Listen(animation->OnAnimationEnded, &HubRewardStateController::OnAnimationEnded);
    Listen(artifacts->OnAnimationEnded, &HubRewardStateController::OnAnimationEnded);
}

void HubRewardStateController::OnDestroy()
{
    StateController::OnDestroy();
    touchLock.Unlock();
    // The first three objects use the animation, so the animation is deleted last.
    artifacts.reset();
    champions.reset();
    currencies.reset();
    animation.reset();
}

// Unlocks the touch input, so that the player can close the screen above. The next flight starts after that.
void HubRewardStateController::OnSendToBack()
{
    StateController::OnSendToBack();
    touchLock.Unlock();
}

void HubRewardStateController::OnTransitionInCompleted()
{
    StateController::OnTransitionInCompleted();
    touchLock = Machine().TouchLocker.Lock();
    TimerFactory().After(LongestSeconds, [this] { Close(); }); // The screen must close even if a flight never ends.

    animation->Play();
    OnAnimationEnded(); // The animation may have ended while another screen covered this one.
}

// The flights and the effects of artifacts can end in any order. The screen closes when both have ended.
void HubRewardStateController::OnAnimationEnded()
{
    if (animation->HasEnded() && !artifacts->IsPlaying())
        Close();
}

void HubRewardStateController::Close()
{
    touchLock.Unlock();
    if (!std::exchange(isClosing, true))
        WhenInFront([this] { PopState(); });
}

std::shared_ptr<AutoOpenStates::IAutoOpenState> NewHubRewardAutoOpen(Context& context, IStateBase& hub,
    const Logic::HubRewardAnimationModel& model, std::function<HubRewardStateArgs()> getPlaces)
{
    return std::make_shared<AutoOpen>(
        HubRewardStateController::StateName, [&model] { return model.ShouldPlay(); },
        [&context, &hub, &model, getPlaces]
        { hub.PushState(std::make_shared<HubRewardStateController>(context, model, getPlaces())); });
}

}
