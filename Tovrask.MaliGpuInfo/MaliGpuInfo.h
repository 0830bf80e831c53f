#pragma once

#include <cstdint>
#include <string>

namespace Tovrask::MaliGpuInfo
{

// How many shader cores a Mali graphics processor has. 0: there is none.
int32_t GetCoresNumber(const std::string& root = {});

}
