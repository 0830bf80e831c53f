#pragma once

namespace Tovrask::Bravadon::Logic
{

// The next number of a cycle. An exclusive limit is never reached.
constexpr int IncrementWrap(int value, int maxLimit, int wrapToValue, bool exclusive)
{
    return value < (exclusive ? maxLimit - 1 : maxLimit) ? value + 1 : wrapToValue;
}

}
