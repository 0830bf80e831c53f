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

    virtual std::shared_ptr<Timer> NewTimer(float durationInSeconds) = 0;      // stopped
    std::shared_ptr<Timer> After(float seconds, std::function<void()> action); // started
};

// Keeps the timers of one owner and ends them when it goes.
class TimerFactory : public ITimerFactory
{
public:
    TimerFactory() = default;
    ~TimerFactory() override;
    TimerFactory(const TimerFactory&) = delete;
    TimerFactory& operator=(const TimerFactory&) = delete;

    std::shared_ptr<Timer> NewTimer(float durationInSeconds) override;

    void Pause();
    void Resume();  // Starts all of them, also those that were stopped or never started.
    void Dispose(); // Destroys all.

private:
    void RemoveForgotten();

    std::vector<std::shared_ptr<Timer>> timers;
};

}
