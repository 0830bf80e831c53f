#pragma once

#include "Base/Errors.h"
#include "Base/Format.h"
#include "Base/Random.h"
#include "Tovrask.FixedPoint/Random.h"

#include <vector>

// Functions that pick random items. The same seed always gives the same items.
namespace Tovrask::Bravadon::Logic
{

inline FixedPoint::Random NewRandom() { return FixedPoint::Random(Random::Range(0, INT32_MAX)); }

inline float NextFloat(FixedPoint::Random& random, float min, float max)
{
    return static_cast<float>(min + random.NextDouble() * (max - min));
}

template<class T>
void Shuffle(std::vector<T>& items, FixedPoint::Random& random)
{
    const auto count = static_cast<int32_t>(items.size());
    for (int32_t index = 0; index < count; ++index)
        std::swap(items[index], items[random.Next(index, count)]);
}

template<class T>
std::vector<T> TakeRandomElements(std::vector<T> items, size_t numberOfElements, FixedPoint::Random& random)
{
    if (items.size() < numberOfElements)
        throw ArgumentException(
            Format("Not enough elements to take. Requested {0} from {1}.", numberOfElements, items.size()));

    Shuffle(items, random);
    items.resize(numberOfElements);
    return items;
}

// Returns a random item. An item with twice the weight is drawn twice as often. If no item has a weight, the first item
// is returned.
template<class T>
const T& DrawByWeight(const std::vector<std::pair<T, float>>& items, FixedPoint::Random& random)
{
    float sum = 0;
    for (const auto& [item, weight] : items)
        sum += weight;
    float drawn = static_cast<float>(random.NextDouble()) * sum;
    const T* lastWithWeight = &items.front().first;
    for (const auto& [item, weight] : items)
    {
        drawn -= weight;
        if (drawn < 0)
            return item;
        if (weight > 0)
            lastWithWeight = &item;
    }
    return *lastWithWeight; // Rounding errors can leave a rest of `drawn` after the last item.
}

template<class Items>
const auto& DrawAny(const Items& items, FixedPoint::Random& random)
{
    return items[static_cast<size_t>(random.Next(0, static_cast<int>(std::size(items))))];
}

}
