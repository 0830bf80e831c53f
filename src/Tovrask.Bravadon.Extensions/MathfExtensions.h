#pragma once

#include <algorithm>

namespace Tovrask::Bravadon::Extensions
{

// Maps a value from one range to the same relative position in another range. A value outside the old range is mapped
// to the nearest end of the new one.
inline float RemapFloatRange(float oldMin, float oldMax, float newMin, float newMax, float value)
{
    const float share = oldMin == oldMax ? 0 : std::clamp((value - oldMin) / (oldMax - oldMin), 0.0f, 1.0f);
    return newMin + (newMax - newMin) * share;
}

}
