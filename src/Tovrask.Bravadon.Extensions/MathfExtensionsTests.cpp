#include "Tovrask.Bravadon.Extensions/MathfExtensions.h"

#include <gtest/gtest.h>

#include <tuple>

namespace Tovrask::Bravadon::Extensions
{

TEST(MathfExtensions, KeepsABarWithinItsVisibleBand)
{
    const std::tuple<const char*, float, float, float, float> cases[] = {
        {"the middle", 0, 1, 0.5f, 0.5f},
        {"below", 0, 1, -1, 0.03f},
        {"above", 0, 1, 2, 0.97f},
        {"a range without length", 5, 5, 5, 0.03f},
        {"backwards", 1, 0, 1, 0.03f},
    };
    for (const auto& [name, oldMin, oldMax, value, expected] : cases)
        EXPECT_FLOAT_EQ(RemapFloatRange(oldMin, oldMax, 0.03f, 0.97f, value), expected) << name;
}

}
