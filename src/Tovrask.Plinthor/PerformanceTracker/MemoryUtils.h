#pragma once

#include <cstdint>
#include <string_view>

namespace Tovrask::Plinthor::PerformanceTracker
{

// All values are in bytes, or -1 if the system does not provide them.
struct ProcessMemoryInfo
{
    int64_t VirtualMemorySize = -1;
    int64_t RealMemorySize = -1; // in memory or swapped out
    int64_t SwapInSize = -1;     // read from the disk since the process started
};

class MemoryUtils
{
public:
    static ProcessMemoryInfo GetProcessMemoryInfo(bool includeSwapIn);
    static int64_t GetFreeResidentSystemMemory();
    static int64_t GetSystemMemory();

    // Returns 2048 for "VmRSS:   2048 kB", or -1 if there is no such line.
    static int64_t ParseProcFieldEntry(std::string_view data, std::string_view field);

    // Entries are counted from 0. Entry 1 is the program's name, which may contain spaces and parentheses.
    static int64_t ParseStatEntry(std::string_view data, int index);
};

}
