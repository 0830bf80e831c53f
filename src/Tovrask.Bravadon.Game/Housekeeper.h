#pragma once

#include "Base/Event.h"

class QQmlEngine;

namespace Host
{
struct Frame;
class Input;
class Platform;
}

namespace Tovrask::ScreenStack
{
class IStateBase;
class ScreenMachine;
}

namespace Tovrask::Bravadon::Game
{

// Templates leave unused scripts and texts in memory. When there are many of them, Qt's garbage collector runs, mostly
// while a screen opens. That frame then takes twice as long. So this class runs the collector earlier, when a short
// delay is not visible: after a new screen has opened, while the player does not touch it and, if possible, nothing on
// it moves. At such moments, the class also returns free memory to the system. Battles are never interrupted.
class Housekeeper
{
public:
    Housekeeper(Host::Platform& platform, ScreenStack::ScreenMachine& screenMachine, QQmlEngine& engine);

private:
    void Step(const Host::Frame& frame);
    void UpdateCounters(double frameSeconds);
    bool IsDue() const;
    bool IsDelayAcceptable() const;
    void ReturnFreeMemory();
    void CollectGarbage();

    const Host::Input& input;
    ScreenStack::ScreenMachine& screenMachine;
    QQmlEngine& engine;
    Subscription frames;
    const ScreenStack::IStateBase* lastScreen = nullptr;
    int newScreens = 0; // new screens since the last garbage collection
    double secondsOfRest = 0;
    double secondsSinceCollection = 0;
    double secondsSinceTrim = 0;
};

}
