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
            "number", Format("Number should be between 0 and {0}, was: {1}", LargestPooledNumber, number));

    // The number is rounded before Format is called, because Format would round halves up. nearbyint rounds them to the
    // even digit.
    if (number < 1000)
    {
        const float hundredths = std::nearbyint(number * 100);
        return Format("{0:0.##}", hundredths / 100.0);
    }
    const float hundreds = std::nearbyint(number / 100);
    return Format("{0:N1}K", hundreds / 10.0);
}

}
