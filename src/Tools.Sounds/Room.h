#pragma once

#include "Tools.Sounds/Loudness.h"

namespace Sounds
{

// Adds what the walls of a room send back: `amount` from 0 to 1, silent after `seconds`.
// In a loop the echo of the end sounds on at the beginning.
void AddRoom(Stereo& sound, float amount, float seconds, bool loops);

}
