#include "Host/LowMemoryWatch.h"

#include <gtest/gtest.h>

namespace Host
{

TEST(LowMemoryWatch, ReportsEachShortageOnce)
{
    LowMemoryWatch watch;
    EXPECT_FALSE(watch.HasRunLow("")) << "The system does not report its memory.";

    const std::tuple<const char*, int, bool> readings[] = {
        {"half of the memory is free", 500, false},
        {"less than 5 % is free", 40, true},
        {"the shortage lasts until 10 % is free", 60, false},
        {"still the same shortage", 40, false},
        {"enough is free", 200, false},
        {"a new shortage", 0, true},
    };
    for (const auto& [name, available, hasRunLow] : readings)
        EXPECT_EQ(
            watch.HasRunLow("MemTotal: 1000 kB\nMemAvailable:  " + std::to_string(available) + " kB\n"), hasRunLow)
            << name;
}

}
