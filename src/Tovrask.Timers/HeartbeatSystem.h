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

    Host::FrameLoop& frames;
    Subscription ticking;
    std::vector<std::shared_ptr<Timer>> tickables;
    std::vector<std::shared_ptr<Timer>> tickablesToAdd; // They begin with the next tick.
    // Ended timers are released after the lists are updated, because their listeners may own other timers.
    std::vector<std::shared_ptr<Timer>> ended;
};

}
