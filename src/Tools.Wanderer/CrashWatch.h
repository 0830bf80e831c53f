#pragma once

#include <string>

namespace Wandering
{

// If the game crashes, or if one step takes some minutes of processor time, `tell` is called with a description and a
// stack trace. Then the program ends.
void WatchForCrashes(void (*tell)(const std::string& failure));
void PostponeFreezeAlarm(); // to be called before each step

}
