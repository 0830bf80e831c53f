#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace Tovrask::CpuInfo
{

// What the system sees as one processor. Several may share a core; one that is switched off tells nothing.
struct Processor
{
    std::string_view UArch = "Unknown"; // "CortexA53"
    uint32_t Midr = 0;                  // how an ARM core names itself
    uint64_t Frequency = 0;             // hertz, at most
    int32_t CoreId = -1;
    int32_t ClusterId = -1; // Cores of one design and speed form a cluster.
};

struct CpuInfo
{
    std::string PackageName;
    std::vector<Processor> Processors;
};

// Tests have their own "/proc" and "/sys" below `root`.
CpuInfo ReadCpuInfo(const std::string& root = {});

}
