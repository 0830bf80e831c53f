#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace Tovrask::CpuInfo
{

// A logical processor. Several of them may share a core. If a processor is switched off, its data is unknown.
struct Processor
{
    std::string_view UArch = "Unknown"; // such as "CortexA53"
    uint32_t Midr = 0;                  // the main id register of an ARM core
    uint64_t Frequency = 0;             // the maximum, in hertz
    int32_t CoreId = -1;
    int32_t ClusterId = -1; // Cores with the same design and frequency form a cluster.
    int32_t PackageId = -1;
    std::string_view Vendor = "Unknown"; // the manufacturer, such as "Arm"
};

// The indexes of processors that belong together, for example to one core. The data that they have in common can be
// read from any of them.
using ProcessorGroup = std::vector<size_t>;

struct UArchInfo
{
    std::string_view UArch;
    size_t ProcessorCount = 0;
    size_t CoreCount = 0;
};

struct Cache
{
    uint32_t Level = 0;
    bool HoldsInstructions = false;
    bool HoldsData = false;
    uint32_t Size = 0; // bytes
    uint32_t Associativity = 0;
    uint32_t Sets = 0;
    uint32_t Partitions = 0;
    uint32_t LineSize = 0;
    ProcessorGroup Processors;
};

struct CpuInfo
{
    std::string PackageName;
    std::vector<Processor> Processors;
    std::vector<ProcessorGroup> Cores;
    std::vector<ProcessorGroup> Clusters;
    std::vector<ProcessorGroup> Packages;
    std::vector<UArchInfo> UArchInfos;
    std::vector<Cache> Caches; // sorted by level; in each level, pure instruction caches come first
};

// Tests have their own "/proc" and "/sys" below `root`.
CpuInfo ReadCpuInfo(const std::string& root = {});

}
