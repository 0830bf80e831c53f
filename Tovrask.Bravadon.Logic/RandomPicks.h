#pragma once

#include "Base/Errors.h"
#include "Base/Format.h"
#include "Base/Random.h"
#include "Tovrask.FixedPoint/Random.h"

#include <vector>

// The same seed picks the same items.
namespace Tovrask::Bravadon::Logic
{
inline FixedPoint::Random NewRandom() { return FixedPoint::Random(Random::Range(0, INT32_MAX)); }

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
}
