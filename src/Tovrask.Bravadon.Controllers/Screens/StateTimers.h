#pragma once

#include "Tovrask.Timers/TimerFactory.h"

#include <array>

namespace Tovrask::Bravadon::Controllers
{

// What happens to a screen's timer while another screen covers it.
enum class TimerBehaviourOnBackground
{
    Destroy,
    Pause,
    Tick,
};

// The timers of a screen.
class StateTimers
{
public:
    std::shared_ptr<Timers::Timer> NewTimer(float durationInSeconds, TimerBehaviourOnBackground behaviour);
    std::shared_ptr<Timers::Timer> After(
        float seconds, TimerBehaviourOnBackground behaviour, std::function<void()> action); // returns a started timer
    Timers::ITimerFactory& GetTimerFactory(TimerBehaviourOnBackground behaviour) { return FactoryOf(behaviour); }

    void SendToBack();
    void BringToFront();
    void PauseIfInBack(); // Call this after starting a timer that must not run while another screen covers this one.
    void Dispose();

private:
    Timers::TimerFactory& FactoryOf(TimerBehaviourOnBackground behaviour)
    {
        return factories.at(static_cast<size_t>(behaviour));
    }

    std::array<Timers::TimerFactory, 3> factories;
    bool isInBack = false;
};

}
