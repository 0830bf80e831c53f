#include "Tovrask.ProfilerStats/NumberStringPool.h"

#include "Base/Errors.h"
#include "Base/Format.h"

namespace Tovrask::ProfilerStats
{

std::string GetNumberText(float number)
{
    constexpr int32_t Largest = 1'000'000;
    if (!(number >= 0 && number <= Largest))
        throw ArgumentOutOfRangeException(
            "number", Format("Number should be between {0} and {1}, was: {2}", 0, Largest, number));

    if (number < 1000)
        return Format("{0:0.##}", std::nearbyint(number * 100) / 100.0);
    return Format("{0:N1}K", std::nearbyint(number / 100) / 10.0);
}

}
