#pragma once

#include <functional>
#include <memory>
#include <vector>

namespace Tovrask::Timers
{

class Timer;

class ITimerFactory
{
public:
    virtual ~ITimerFactory() = default;

    virtual std::shared_ptr<Timer> NewTimer(float durationInSeconds) = 0;      // returns a stopped timer
    std::shared_ptr<Timer> After(float seconds, std::function<void()> action); // returns a started timer
};

// Keeps the timers of one owner and ends them in its destructor.
class TimerFactory : public ITimerFactory
{
public:
    TimerFactory() = default;
    ~TimerFactory() override;
    TimerFactory(const TimerFactory&) = delete;
    TimerFactory& operator=(const TimerFactory&) = delete;

    std::shared_ptr<Timer> NewTimer(float durationInSeconds) override;

    void Pause();
    void Resume();  // Starts all timers, even those that were stopped or never started.
    void Dispose(); // destroys all timers

private:
    void RemoveUnusedTimers();

    std::vector<std::shared_ptr<Timer>> timers;
};

}
