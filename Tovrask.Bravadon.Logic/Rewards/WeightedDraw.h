#pragma once

#include "Tovrask.FixedPoint/Random.h"

#include <vector>

namespace Tovrask::Bravadon::Logic
{
// One item, each as likely as its weight says. Without any weight it is the first.
template<class T>
const T& DrawByWeight(const std::vector<std::pair<T, float>>& items, FixedPoint::Random& random)
{
    float sum = 0;
    for (const auto& [item, weight] : items)
        sum += weight;
    float drawn = static_cast<float>(random.NextDouble()) * sum;
    for (const auto& [item, weight] : items)
    {
        drawn -= weight;
        if (drawn < 0)
            return item;
    }
    return items.front().first;
}

template<class Items>
const auto& DrawAny(const Items& items, FixedPoint::Random& random)
{
    return items[static_cast<size_t>(random.Next(0, static_cast<int>(items.size())))];
}
}
