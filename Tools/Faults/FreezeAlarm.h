#pragma once

namespace Faults
{

// When the game needs some minutes of the processor's time for one try, says where it is, and ends the program.
void WatchForFreezes(void (*tellWhat)());
void PostponeFreezeAlarm(); // The next try begins.

}
