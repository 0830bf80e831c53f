#include "Tovrask.Bravadon.Controllers/Screens/ScreenMachineTransitionHandler.h"

#include "Host/Platform.h"
#include "Tovrask.Bravadon.Views/Screens/StateTransitionComponent.h"
#include "Tovrask.ScreenStack/IStateBase.h"
#include "Tovrask.Timers/Timer.h"

namespace Tovrask::Bravadon::Controllers
{

using ScreenStack::IStateBase;
using Views::StateTransitionComponent;

namespace
{

constexpr float FrameSeconds = 1.0f / 60;

using PlayAnimation = float (StateTransitionComponent::*)(std::string_view otherState);

// Returns the duration in seconds, or 0 if the view has no animation.
float PlayOnView(ScreenStack::IStateView* view, PlayAnimation play, std::string_view otherState)
{
    auto* const component = view ? view->Transform().Find<StateTransitionComponent>() : nullptr;
    return component ? (component->*play)(otherState) : 0;
}

// Plays the animations of both views of the screen. Returns the longer duration in seconds.
float PlayOnScreen(const IStateBase* state, const IStateBase* other, PlayAnimation play)
{
    if (!state)
        return 0;

    const std::string otherState = other ? NameOf(typeid(*other)) : std::string();
    const float worldSeconds = PlayOnView(state->BaseWorldView(), play, otherState);
    const float uiSeconds = PlayOnView(state->BaseUiView(), play, otherState);
    return std::max(worldSeconds, uiSeconds);
}

}

ScreenMachineTransitionHandler::~ScreenMachineTransitionHandler()
{
    for (const auto& [transition, timer] : timers)
        timer->Destroy();
}

float ScreenMachineTransitionHandler::PlayTransitionOut(const Transition& transition, std::function<void()> onCompleted)
{
    const float seconds =
        PlayOnScreen(transition.FromState(), transition.ToState(), &StateTransitionComponent::PlayTransitionOut);
    return InvokeAfterDelay(transition, seconds, std::move(onCompleted));
}

float ScreenMachineTransitionHandler::PlayTransitionIn(const Transition& transition, std::function<void()> onCompleted)
{
    const float seconds =
        PlayOnScreen(transition.ToState(), transition.FromState(), &StateTransitionComponent::PlayTransitionIn);
    const bool isNewScreen = transition.LoadTime().has_value(); // A screen that was only covered is not loaded again.
    if (isNewScreen && seconds <= 0)
        return InvokeInNextFrame(transition, std::move(onCompleted));
    return InvokeAfterDelay(transition, seconds, std::move(onCompleted));
}

void ScreenMachineTransitionHandler::Cancel(const Transition& transition)
{
    nextFrames.erase(&transition);
    if (const auto playing = timers.extract(&transition))
        playing.mapped()->Destroy();
}

// When a new screen has entered, it may open another screen. The two screens must not be created in the same frame.
float ScreenMachineTransitionHandler::InvokeInNextFrame(const Transition& transition, std::function<void()> onCompleted)
{
    const auto complete = [this, &transition, onCompleted = std::move(onCompleted)]
    {
        nextFrames.erase(&transition); // The main loop keeps this function until it has returned.
        onCompleted();
    };
    nextFrames[&transition] = MainLoop::After(TimeSpan(), complete);
    return FrameSeconds;
}

float ScreenMachineTransitionHandler::InvokeAfterDelay(
    const Transition& transition, float seconds, std::function<void()> onCompleted)
{
    if (seconds <= 0)
    {
        onCompleted();
        return 0;
    }

    Cancel(transition);
    const auto timer = Timers::Timer::Create(seconds);
    // While the time scale is 0, only the unscaled time goes on.
    timer->UnscaledDeltaTime = Host::Platform::Current().frames.Scale().Effective() <= 0;
    timer->AddListener(
        [this, &transition, onCompleted = std::move(onCompleted)]
        {
            timers.erase(&transition);
            onCompleted();
        });
    timer->Start();
    timers.emplace(&transition, timer);
    return seconds;
}

}
