#pragma once

#include <cstdint>
#include <string_view>

namespace Tovrask::CpuInfo
{

// Returns the name of a processor design, or "Unknown".
std::string_view UArchOfArm(uint32_t maker, uint32_t part);
std::string_view UArchOfX86(std::string_view vendor, uint32_t family, uint32_t model);

std::string_view VendorOfArm(uint32_t maker);
std::string_view VendorOfX86(std::string_view vendor);

}
