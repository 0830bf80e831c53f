#include "Tovrask.Bravadon.Controllers/Screens/StateTimers.h"

namespace Tovrask::Bravadon::Controllers
{

std::shared_ptr<Timers::Timer> StateTimers::NewTimer(float durationInSeconds, TimerBehaviourOnBackground behaviour)
{
    return FactoryOf(behaviour).NewTimer(durationInSeconds);
}

std::shared_ptr<Timers::Timer> StateTimers::After(
    float seconds, TimerBehaviourOnBackground behaviour, std::function<void()> action)
{
    return FactoryOf(behaviour).After(seconds, std::move(action));
}

void StateTimers::SendToBack()
{
    FactoryOf(TimerBehaviourOnBackground::Destroy).Dispose();
    FactoryOf(TimerBehaviourOnBackground::Pause).Pause();
    isInBack = true;
}

void StateTimers::BringToFront()
{
    FactoryOf(TimerBehaviourOnBackground::Pause).Resume();
    isInBack = false;
}

void StateTimers::PauseIfInBack()
{
    if (isInBack)
        FactoryOf(TimerBehaviourOnBackground::Pause).Pause();
}

void StateTimers::Dispose()
{
    for (Timers::TimerFactory& factory : factories)
        factory.Dispose();
}

}
