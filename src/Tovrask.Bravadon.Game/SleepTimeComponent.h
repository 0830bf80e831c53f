#pragma once

#include "Base/Event.h"

namespace Host
{
enum class ApplicationEvent;
struct Frame;
class Platform;
}

namespace Tovrask::Bravadon::Game
{

// While the game is visible, keeps the screen on until some minutes after the last touch.
class SleepTimeComponent
{
public:
    static constexpr float SecondsToAllowSleep = 5 * 60;

    explicit SleepTimeComponent(Host::Platform& platform);
    ~SleepTimeComponent() { SetSleepStatus(true); }

private:
    void Step(const Host::Frame& frame);
    void FollowPause(Host::ApplicationEvent event);
    void SetSleepStatus(bool isAllowed);

    Host::Platform& platform;
    float elapsedTime = 0;
    bool isSleepAllowed = true;
    Subscription frames;
    Subscription pauses;
};

}
