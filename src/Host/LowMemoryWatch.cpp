#include "Host/LowMemoryWatch.h"

#include <sstream>

namespace Host
{

namespace
{

// Shares of the whole memory that are still available.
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

// Stores whether memory is low, and returns true only if this has just begun. So each shortage is reported once.
bool LowMemoryWatch::HasRunLow(std::string_view memoryInfo)
{
    const double total = ValueOf(memoryInfo, "MemTotal:");
    const double available = ValueOf(memoryInfo, "MemAvailable:");
    if (total <= 0 || available < 0)
        return false;

    const bool wasLow = isLow;
    const double limit = wasLow ? Relieved : Low; // Memory near a single limit would be reported again and again.
    isLow = available / total < limit;
    return isLow && !wasLow;
}

}
