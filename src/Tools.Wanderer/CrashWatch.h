#pragma once

#include <string>

namespace Wandering
{

// If the game crashes, or if one step takes some minutes of processor time, `report` is called with a description and
// a stack trace. Then the program ends.
void WatchForCrashes(void (*report)(const std::string& failure));
void PostponeFreezeAlarm(); // to be called before each step

}
