#include "Host/LowMemoryWatch.h"

#include <sstream>

namespace Host
{

namespace
{

// The available memory, as a share of the total memory.
constexpr double Low = 0.05;
constexpr double Relieved = 0.1;

double ValueOf(std::string_view memoryInfo, std::string_view name)
{
    double kilobytes = -1;
    if (const size_t line = memoryInfo.find(name); line != memoryInfo.npos)
        std::istringstream(std::string(memoryInfo.substr(line + name.size()))) >> kilobytes;
    return kilobytes;
}

}

// Returns true when memory becomes low, but not while it stays low. So each shortage is reported once.
bool LowMemoryWatch::HasRunLow(std::string_view memoryInfo)
{
    const double total = ValueOf(memoryInfo, "MemTotal:");
    const double available = ValueOf(memoryInfo, "MemAvailable:");
    if (total <= 0 || available < 0)
        return false;

    const bool wasLow = isLow;
    const double limit = wasLow ? Relieved : Low; // With a single limit, small changes would cause many reports.
    isLow = available / total < limit;
    return isLow && !wasLow;
}

}
