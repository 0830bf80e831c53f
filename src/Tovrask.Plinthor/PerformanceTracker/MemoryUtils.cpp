#include "Tovrask.Plinthor/PerformanceTracker/MemoryUtils.h"

#include "Host/SystemFiles.h"
#include "Tovrask.Plinthor/Preferences/ReadInteger.h"

#include <unistd.h>

#include <algorithm>

namespace Tovrask::Plinthor::PerformanceTracker
{

namespace
{

constexpr int64_t Unknown = -1; // the result if the system does not provide a value

// Indexes of entries in /proc/self/stat.
constexpr int ProgramName = 1;
constexpr int MajorFaults = 11; // how many memory pages were read from the disk

// Returns 2048 for "   2048 kB".
int64_t ReadFirstNumber(std::string_view text)
{
    const size_t start = std::min(text.find_first_not_of(" \t"), text.size());
    const size_t end = std::min(text.find_first_of(" \t\n", start), text.size());
    return ReadInteger<int64_t>(text.substr(start, end - start)).value_or(Unknown);
}

int64_t FromKilobytes(int64_t kilobytes) { return kilobytes < 0 ? Unknown : kilobytes * 1024; }

int64_t ReadSwapInSize()
{
    static const Host::OpenSystemFile file("/proc/self/stat"); // stays open, so that later calls are faster
    const int64_t pages = MemoryUtils::ParseStatEntry(file.Read(), MajorFaults);
    return pages < 0 ? Unknown : pages * sysconf(_SC_PAGESIZE);
}

int64_t ReadSystemMemory(std::string_view field)
{
    static const Host::OpenSystemFile file("/proc/meminfo");
    return FromKilobytes(MemoryUtils::ParseProcFieldEntry(file.Read(), field));
}

}

ProcessMemoryInfo MemoryUtils::GetProcessMemoryInfo(bool includeSwapIn)
{
    static const Host::OpenSystemFile file("/proc/self/status"); // stays open, so that later calls are faster
    const std::string status = file.Read();
    const int64_t resident = ParseProcFieldEntry(status, "VmRSS:");
    const int64_t swappedOut = ParseProcFieldEntry(status, "VmSwap:");
    const bool areBothKnown = resident >= 0 && swappedOut >= 0;
    return {
        .VirtualMemorySize = FromKilobytes(ParseProcFieldEntry(status, "VmSize:")),
        .RealMemorySize = areBothKnown ? FromKilobytes(resident + swappedOut) : Unknown,
        .SwapInSize = includeSwapIn ? ReadSwapInSize() : Unknown,
    };
}

int64_t MemoryUtils::GetFreeResidentSystemMemory() { return ReadSystemMemory("MemAvailable:"); }

int64_t MemoryUtils::GetSystemMemory() { return ReadSystemMemory("MemTotal:"); }

int64_t MemoryUtils::ParseProcFieldEntry(std::string_view data, std::string_view field)
{
    for (size_t found = data.find(field); found != data.npos; found = data.find(field, found + 1))
    {
        const bool isStartOfLine = found == 0 || data[found - 1] == '\n';
        if (isStartOfLine)
            return ReadFirstNumber(data.substr(found + field.size()));
    }
    return Unknown;
}

int64_t MemoryUtils::ParseStatEntry(std::string_view data, int index)
{
    if (index == 0)
        return ReadFirstNumber(data);
    if (index <= ProgramName)
        return Unknown; // The name is not a number.

    // The entries are separated by spaces, but the name may contain spaces, too. So the search starts behind the name.
    size_t position = data.rfind(')');
    for (int entry = ProgramName; entry < index && position != data.npos; ++entry)
        position = data.find(' ', position + 1);
    return position == data.npos ? Unknown : ReadFirstNumber(data.substr(position));
}

}
