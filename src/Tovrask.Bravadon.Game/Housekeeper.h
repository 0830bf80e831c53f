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

// Templates leave scripts and texts behind. Qt looks through all of them when enough has come together, mostly while a
// screen opens, and that frame takes twice as long. So it is done before, when nobody sees that the picture stands
// still: a screen has come, nothing on it moves, and no finger is near. A battle never rests. Then the system also gets
// back the memory that is free.
class Housekeeper
{
public:
    Housekeeper(Host::Platform& platform, ScreenStack::ScreenMachine& screenMachine, QQmlEngine& engine);

private:
    void Step(const Host::Frame& frame);
    bool IsAtRest() const;

    const Host::Input& input;
    ScreenStack::ScreenMachine& screenMachine;
    QQmlEngine& engine;
    Subscription frames;
    const ScreenStack::IStateBase* lastScreen = nullptr;
    int newScreens = 0; // since the last time
    double secondsOfRest = 0;
    double secondsSinceLast = 0;
    double secondsSinceTrim = 0;
};

}
