#pragma once

namespace Wandering
{

// To be called before the application is created. The program then opens no window, and the same seed or number gives
// the same run on every machine.
void PrepareRepeatableRun();

}
