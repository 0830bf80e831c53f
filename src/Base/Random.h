#pragma once

#include "Base/Errors.h"

#include <cstdint>

// Random numbers, but not for the battle simulation. The simulation has its own generator, which gives the same numbers
// on every device.
namespace Base::Random
{

int32_t Range(int32_t from, int32_t to); // `to` is excluded. An empty range returns `from`.
float Range(float from, float to);       // Both bounds are possible results.

// Returns a random item. Throws if `items` is empty.
template<class Items>
decltype(auto) Pick(const Items& items, const std::source_location& place = std::source_location::current())
{
    return At(items, Range(0, static_cast<int32_t>(std::size(items))), place);
}

void SetSeed(uint64_t seed); // The same seed gives the same numbers.

}
