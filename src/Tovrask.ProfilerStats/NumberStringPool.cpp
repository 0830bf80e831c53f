#include "Tovrask.ProfilerStats/NumberStringPool.h"

#include "Base/Errors.h"
#include "Base/Format.h"

namespace Tovrask::ProfilerStats
{

std::string GetNumberText(float number)
{
    const bool isValid = number >= 0 && number <= LargestPooledNumber; // false for NaN
    if (!isValid)
        throw ArgumentOutOfRangeException(
            "number", Format("Number should be between {0} and {1}, was: {2}", 0, LargestPooledNumber, number));

    // Halves are rounded to the even digit. Format alone would round them up.
    if (number < 1000)
        return Format("{0:0.##}", std::nearbyint(number * 100) / 100.0);
    return Format("{0:N1}K", std::nearbyint(number / 100) / 10.0);
}

}
