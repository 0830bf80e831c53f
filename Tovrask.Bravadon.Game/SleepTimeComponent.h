#pragma once

#include "Base/Event.h"

namespace Host
{
class Platform;
}

namespace Tovrask::Bravadon::Game
{

// Keeps the screen lit while the player watches a battle: the device may only sleep some minutes after the last touch.
class SleepTimeComponent
{
public:
    static constexpr float SecondsToAllowSleep = 5 * 60;

    explicit SleepTimeComponent(Host::Platform& platform);
    ~SleepTimeComponent() { SetSleepStatus(true); }

private:
    void Touch(bool isDown);
    void SetSleepStatus(bool isAllowed);

    Host::Platform& platform;
    float elapsedTime = 0;
    bool isTouched = false;
    bool isSleepAllowed = true;
    Subscriptions subscriptions;
};

}
