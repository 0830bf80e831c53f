#include "Host/LowMemoryWatch.h"

#include <gtest/gtest.h>

namespace Host
{

TEST(LowMemoryWatch, WarnsOnceUntilThereWasRoomAgain)
{
    LowMemoryWatch watch;
    EXPECT_FALSE(watch.HasRunLow("")) << "The system does not report its memory.";

    const std::pair<int, bool> readings[] = {
        {500, false}, {40, true}, {60, false}, {40, false}, {200, false}, {0, true}};
    for (const auto& [available, warns] : readings)
        EXPECT_EQ(watch.HasRunLow("MemTotal: 1000 kB\nMemAvailable:  " + std::to_string(available) + " kB\n"), warns)
            << available;
}

}
