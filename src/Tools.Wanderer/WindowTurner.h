#pragma once

#include "Tools.Wanderer/Chance.h"
#include "Tools.Wanderer/Wanderer.h"

namespace Wandering
{

// Changes the size of the window at any time, as when a phone is turned or folded, or when somebody resizes a window.
class WindowTurner
{
public:
    WindowTurner(Wanderer& wanderer, uint64_t seed);

private:
    void EndFrame();

    Wanderer& wanderer;
    Chance chance;
    int framesLeft = 0; // until the next change of the size
    Base::Subscription frameSubscription;
};

}
