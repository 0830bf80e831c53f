#pragma once

#include "Tools.Wanderer/Chance.h"
#include "Tools.Wanderer/Wanderer.h"

namespace Wandering
{

// Phones are turned and folded, and windows pulled, in the middle of everything.
class WindowTurner
{
public:
    WindowTurner(Wanderer& wanderer, uint64_t seed);

private:
    void EndFrame();

    Wanderer& wanderer;
    Chance chance;
    int framesLeft = 0; // until the next turn
    Base::Subscription frames;
};

}
