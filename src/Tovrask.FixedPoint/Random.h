#pragma once

#include <array>
#include <cstdint>

namespace Tovrask::FixedPoint
{

// Knuth's subtractive generator. Stored battles are repeated with the same seed, so a seed must always give the same
// numbers.
class Random
{
public:
    explicit Random(int32_t seed);

    // At least 0, less than 2147483647.
    int32_t Next();
    // At least minValue, less than maxValue.
    int32_t Next(int32_t minValue, int32_t maxValue);
    // At least 0, less than 1.
    double NextDouble() { return Next() * (1.0 / 2147483647); }

private:
    std::array<int32_t, 56> state{};
    uint32_t first = 0;
    uint32_t second = 21;
};

}
