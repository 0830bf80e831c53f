#include "Tovrask.Bravadon.Extensions/MathfExtensions.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Extensions
{

TEST(MathfExtensions, ValueKeepsItsPositionInAnotherRange)
{
    struct Case
    {
        const char* name;
        float oldMin;
        float oldMax;
        float value;
        float expected; // in the new range from 10 to 20
    };
    const Case cases[] = {
        {"in the middle", 0, 1, 0.5f, 15},
        {"below the old range", 0, 1, -1, 10},
        {"above the old range", 0, 1, 2, 20},
        {"an old range without length", 5, 5, 5, 10},
        {"an old range that runs backwards", 1, 0, 1, 10},
    };
    for (const auto& [name, oldMin, oldMax, value, expected] : cases)
        EXPECT_FLOAT_EQ(RemapFloatRange(oldMin, oldMax, /*newMin=*/10, /*newMax=*/20, value), expected) << name;
}

}
