#pragma once

#include <cstdint>
#include <string>

namespace Tovrask::MaliGpuInfo
{

// How many shader cores a Mali graphics processor has. 0: the system tells of none.
int32_t GetCoresNumber(const std::string& root = {});

}
