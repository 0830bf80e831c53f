#pragma once

#include <cstdint>
#include <string>

namespace Tovrask::ProfilerStats
{

constexpr int32_t LargestPooledNumber = 1'000'000;

// Returns the short text of a number from 0 to LargestPooledNumber, for example "2.5", "999.99" or "1.2K".
std::string GetNumberText(float number);

}
