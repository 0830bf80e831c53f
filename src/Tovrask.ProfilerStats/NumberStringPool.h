#pragma once

#include <string>

namespace Tovrask::ProfilerStats
{

// Short texts of numbers from 0 to 1,000,000: "2.5", "999.99", "1.2K".
std::string GetNumberText(float number);

}
