#pragma once

#include "Base/Errors.h"

#include <cstdint>

// Random numbers for everything except battles. The battle simulation has its own generator, which gives the same
// numbers on every device.
namespace Base::Random
{

int32_t Range(int32_t from, int32_t to); // `to` is excluded. An empty range returns `from`.
float Range(float from, float to);       // Both bounds are possible results.

// Returns a random item. Throws if there are none.
template<class Items>
decltype(auto) Pick(const Items& items, const std::source_location& place = std::source_location::current())
{
    return At(items, Range(0, static_cast<int32_t>(std::size(items))), place);
}

void SetSeed(uint64_t seed); // After the same seed, the same numbers follow.

}
