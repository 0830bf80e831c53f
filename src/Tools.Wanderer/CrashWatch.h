#pragma once

#include <string>

namespace Wandering
{

// When the game crashes, or needs some minutes of the processor's time for one step, `tell` hears what has happened and
// where, and the program ends.
void WatchForCrashes(void (*tell)(const std::string& failure));
void PostponeFreezeAlarm(); // The next step begins.

}
