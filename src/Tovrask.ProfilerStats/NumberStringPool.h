#pragma once

#include <string>

namespace Tovrask::ProfilerStats
{

// Returns the short text of a number from 0 to 1,000,000, for example "2.5", "999.99" or "1.2K".
std::string GetNumberText(float number);

}
