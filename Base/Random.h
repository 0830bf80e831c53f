#pragma once

#include <cstdint>

// Chance outside of battles. Battles have their own, which every device draws alike.
namespace Base::Random
{

int32_t Range(int32_t from, int32_t to); // Without `to`. An empty range gives `from`.
float Range(float from, float to);       // Either bound may come.

void SetSeed(uint64_t seed); // For tests: the same draws every time.

}
