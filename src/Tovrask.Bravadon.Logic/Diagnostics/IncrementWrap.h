#pragma once

namespace Tovrask::Bravadon::Logic
{

// Returns the next number of a cycle. If the limit is exclusive, it is never reached.
constexpr int IncrementWrap(int value, int maxLimit, int wrapToValue, bool exclusive)
{
    return value < (exclusive ? maxLimit - 1 : maxLimit) ? value + 1 : wrapToValue;
}

}
