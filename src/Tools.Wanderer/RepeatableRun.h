#pragma once

namespace Wandering
{

// Before the application begins: without a window, and the same seed or number goes the same way on every machine.
void PrepareRepeatableRun();

}
