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

float Play(const IStateBase* state, const IStateBase* other,
    float (StateTransitionComponent::*play)(std::string_view otherState))
{
    if (!state)
        return 0;

    const std::string name = other ? NameOf(typeid(*other)) : std::string();
    float longest = 0;
    for (ScreenStack::IStateView* view :
        std::initializer_list<ScreenStack::IStateView*>{state->BaseWorldView(), state->BaseUiView()})
    {
        if (auto* const component = view ? view->Transform().Find<StateTransitionComponent>() : nullptr)
            longest = std::max(longest, (component->*play)(name));
    }
    return longest;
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
        Play(transition.FromState(), transition.ToState(), &StateTransitionComponent::PlayTransitionOut);
    return InvokeAfterDelay(transition, seconds, std::move(onCompleted));
}

float ScreenMachineTransitionHandler::PlayTransitionIn(const Transition& transition, std::function<void()> onCompleted)
{
    const float seconds =
        Play(transition.ToState(), transition.FromState(), &StateTransitionComponent::PlayTransitionIn);
    if (seconds > 0 || !transition.LoadTime()) // Without a load time, the screen is not new.
        return InvokeAfterDelay(transition, seconds, std::move(onCompleted));

    const auto enter = [this, &transition, onCompleted = std::move(onCompleted)]
    {
        nextFrames.erase(&transition); // The main loop keeps this running call alive.
        onCompleted();
    };
    // When this screen enters, it may open another screen. The two must not be created in the same frame.
    nextFrames[&transition] = MainLoop::After({}, enter);
    return FrameSeconds;
}

void ScreenMachineTransitionHandler::Cancel(const Transition& transition)
{
    nextFrames.erase(&transition);
    if (const auto playing = timers.extract(&transition))
        playing.mapped()->Destroy();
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
