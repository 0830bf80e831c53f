#pragma once

#include <algorithm>

namespace Tovrask::Bravadon::Extensions
{

// The place of a value in one range, taken over to another one. Values outside get the nearest end.
inline float RemapFloatRange(float oldMin, float oldMax, float newMin, float newMax, float value)
{
    const float share = oldMin == oldMax ? 0 : std::clamp((value - oldMin) / (oldMax - oldMin), 0.0f, 1.0f);
    return newMin + (newMax - newMin) * share;
}

}
