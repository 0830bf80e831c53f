#include "Host/LowMemoryWatch.h"

#include <sstream>

namespace Host
{

namespace
{

// Shares of the whole memory that are still available. There are two limits, because with only one, a value near it
// would cause warnings again and again.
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

bool LowMemoryWatch::HasRunLow(std::string_view memoryInfo)
{
    const double total = ValueOf(memoryInfo, "MemTotal:");
    const double available = ValueOf(memoryInfo, "MemAvailable:");
    if (total <= 0 || available < 0)
        return false;

    const bool wasLow = isLow;
    isLow = available / total < (wasLow ? Relieved : Low);
    return isLow && !wasLow;
}

}
