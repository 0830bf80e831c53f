#pragma once

#include "Base/Event.h"

#include <cstdint>
#include <memory>
#include <vector>

namespace Host
{
class FrameLoop;
}

namespace Tovrask::Timers
{

class Timer;

// Advances all timers, once a frame.
class HeartbeatSystem
{
public:
    explicit HeartbeatSystem(Host::FrameLoop& frames);
    ~HeartbeatSystem();
    HeartbeatSystem(const HeartbeatSystem&) = delete;
    HeartbeatSystem& operator=(const HeartbeatSystem&) = delete;

    static HeartbeatSystem& Instance(); // Returns the newest instance. Throws if there is none.

    void Tick(float deltaTime, float unscaledDeltaTime);

private:
    friend class Timer;

    int64_t CurrentFrame() const;
    void Register(std::shared_ptr<Timer> timer);
    void AddNewTimers();
    void TickTimers(float deltaTime, float unscaledDeltaTime, FirstError& errors);
    void RemoveEndedTimers();

    Host::FrameLoop& frames;
    Subscription ticking;
    std::vector<std::shared_ptr<Timer>> tickables;
    std::vector<std::shared_ptr<Timer>> tickablesToAdd; // These timers begin with the next tick.
    // Releasing a timer also destroys its listeners, which may own other timers. So ended timers are collected here and
    // released when the other lists are up to date.
    std::vector<std::shared_ptr<Timer>> ended;
};

}
