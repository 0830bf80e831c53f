#pragma once

#include "Base/Errors.h"

#include <cstdint>

// Chance for all but the calculation of battles. That has its own, which every device draws alike.
namespace Base::Random
{

int32_t Range(int32_t from, int32_t to); // Without `to`. An empty range gives `from`.
float Range(float from, float to);       // Either bound may come.

// Any of them. Throws when there is none.
template<class Items>
decltype(auto) Pick(const Items& items, const std::source_location& place = std::source_location::current())
{
    return At(items, Range(0, static_cast<int32_t>(std::size(items))), place);
}

void SetSeed(uint64_t seed); // The same draws every time.

}
