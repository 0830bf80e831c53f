#include "Host/TimeScale.h"

#include <utility>

namespace Host
{

namespace
{

// Time never runs backwards: negative values and not-a-number become 0.
float NotNegative(float scale) { return scale > 0 ? scale : 0; }

}

void TimeScaleOverride::Set(float newScale)
{
    if (scale)
        *scale = NotNegative(newScale);
}

// Returns the newest override that has not ended, or the base value if there is none.
float TimeScale::Effective() const
{
    for (auto candidate = overrides.rbegin(); candidate != overrides.rend(); ++candidate)
        if (const auto scale = candidate->lock())
            return *scale;

    return baseValue;
}

void TimeScale::SetBaseValue(float scale) { baseValue = NotNegative(scale); }

TimeScaleOverride TimeScale::Override(float scale)
{
    std::erase_if(overrides, [](const auto& ended) { return ended.expired(); });

    TimeScaleOverride result;
    result.scale = std::make_shared<float>(NotNegative(scale));
    overrides.push_back(result.scale);
    return result;
}

}
