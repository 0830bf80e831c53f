#pragma once

#include "Tools.Sounds/Loudness.h"

namespace Sounds
{

// Adds the echo of a room. `amount` is from 0 to 1. After `seconds`, the echo is silent. In a loop, the echo of the end
// continues at the beginning.
void AddRoom(Stereo& sound, float amount, float seconds, bool loops);

}
