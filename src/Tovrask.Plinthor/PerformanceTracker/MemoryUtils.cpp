#include "Tovrask.Plinthor/PerformanceTracker/MemoryUtils.h"

#include "Host/SystemFiles.h"

#include <unistd.h>

#include <algorithm>
#include <charconv>

namespace Tovrask::Plinthor::PerformanceTracker
{

namespace
{

constexpr int MajorFaults = 11; // index of this value in /proc/self/stat

// Returns 2048 for "   2048 kB", or -1 if the first word is not a whole number.
int64_t ReadNumber(std::string_view text)
{
    text.remove_prefix(std::min(text.find_first_not_of(" \t"), text.size()));
    const std::string_view word = text.substr(0, text.find_first_of(" \t\n"));
    int64_t number = 0;
    const auto [end, error] = std::from_chars(word.data(), word.data() + word.size(), number);
    const bool isNumber = error == std::errc() && end == word.data() + word.size();
    return isNumber ? number : -1;
}

int64_t FromKilobytes(int64_t kilobytes) { return kilobytes < 0 ? -1 : kilobytes * 1024; }

int64_t ReadSystemMemory(std::string_view field)
{
    static const Host::OpenSystemFile file("/proc/meminfo");
    return FromKilobytes(MemoryUtils::ParseProcFieldEntry(file.Read(), field));
}

}

ProcessMemoryInfo MemoryUtils::GetProcessMemoryInfo(bool includeSwapIn)
{
    // Both files stay open, so that later calls are faster.
    static const Host::OpenSystemFile statusFile("/proc/self/status");
    static const Host::OpenSystemFile statisticsFile("/proc/self/stat");
    const std::string status = statusFile.Read();
    const int64_t resident = ParseProcFieldEntry(status, "VmRSS:");
    const int64_t swapped = ParseProcFieldEntry(status, "VmSwap:");
    ProcessMemoryInfo info;
    info.VirtualMemorySize = FromKilobytes(ParseProcFieldEntry(status, "VmSize:"));
    info.RealMemorySize = resident < 0 || swapped < 0 ? -1 : FromKilobytes(resident + swapped);
    if (includeSwapIn)
    {
        const int64_t faults = ParseStatEntry(statisticsFile.Read(), MajorFaults);
        info.SwapInSize = faults < 0 ? -1 : faults * sysconf(_SC_PAGESIZE);
    }
    return info;
}

int64_t MemoryUtils::GetFreeResidentSystemMemory() { return ReadSystemMemory("MemAvailable:"); }

int64_t MemoryUtils::GetSystemMemory() { return ReadSystemMemory("MemTotal:"); }

int64_t MemoryUtils::ParseProcFieldEntry(std::string_view data, std::string_view field)
{
    for (size_t at = data.find(field); at != std::string_view::npos; at = data.find(field, at + 1))
    {
        if (at == 0 || data[at - 1] == '\n')
            return ReadNumber(data.substr(at + field.size()));
    }
    return -1;
}

int64_t MemoryUtils::ParseStatEntry(std::string_view data, int index)
{
    if (index == 0)
        return ReadNumber(data);
    if (index < 2)
        return -1; // Entry 1 is the program's name.

    size_t at = data.rfind(')'); // the end of the name, which may contain spaces
    for (int entry = 1; entry < index && at != std::string_view::npos; ++entry)
        at = data.find(' ', at + 1);
    return at == std::string_view::npos ? -1 : ReadNumber(data.substr(at));
}

}
