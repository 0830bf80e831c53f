#pragma once

#include <cstdint>
#include <string>

namespace Tovrask::MaliGpuInfo
{

// Returns the number of shader cores of a Mali graphics processor, or 0 if the system does not report it.
int32_t GetCoresNumber(const std::string& root = {});

}
