#pragma once

#include <cstdint>
#include <string_view>

namespace Tovrask::Plinthor::PerformanceTracker
{

// All in bytes; -1 where the system does not tell.
struct ProcessMemoryInfo
{
    int64_t VirtualMemorySize = -1;
    int64_t RealMemorySize = -1; // in memory or swapped out
    int64_t SwapInSize = -1;     // read back from the disk since the start
};

class MemoryUtils
{
public:
    static ProcessMemoryInfo GetProcessMemoryInfo(bool includeSwapIn);
    static int64_t GetFreeResidentSystemMemory();
    static int64_t GetSystemMemory();

    // "VmRSS:   2048 kB" gives 2048; -1 when there is no such line.
    static int64_t ParseProcFieldEntry(std::string_view data, std::string_view field);

    // Entries are numbered from 0. The second, the program's name, may hold spaces and parentheses.
    static int64_t ParseStatEntry(std::string_view data, int index);
};

}
