#include "Tovrask.FixedPoint/Random.h"

#include <cstdlib>

namespace Tovrask::FixedPoint
{

namespace
{

constexpr int32_t Modulus = 2147483647;
constexpr int32_t SeedConstant = 161803398;

int32_t Subtract(int32_t left, int32_t right)
{
    const auto difference = static_cast<int32_t>(static_cast<uint32_t>(left) - static_cast<uint32_t>(right));
    return difference < 0 ? difference + Modulus : difference;
}

}

// The numbers 55, 21 and 30 are part of Knuth's algorithm.
Random::Random(int32_t seed)
{
    int32_t previous = SeedConstant - (seed == INT32_MIN ? INT32_MAX : std::abs(seed));
    int32_t current = 1;
    state[55] = previous;
    for (uint32_t i = 1; i < 55; ++i)
    {
        int32_t& slot = state[21 * i % 55];
        slot = current;
        current = Subtract(previous, current);
        previous = slot;
    }
    for (int pass = 0; pass < 4; ++pass)
        for (uint32_t i = 1; i < 56; ++i)
            state[i] = Subtract(state[i], state[1 + (i + 30) % 55]);
}

int32_t Random::Next()
{
    first = first == 55 ? 1 : first + 1;
    second = second == 55 ? 1 : second + 1;
    const int32_t difference = Subtract(state[first], state[second]);
    state[first] = difference == Modulus ? Modulus - 1 : difference; // A result must be less than Modulus.
    return state[first];
}

int32_t Random::Next(int32_t minValue, int32_t maxValue)
{
    const int64_t range = int64_t{maxValue} - minValue;
    if (range <= Modulus)
        return static_cast<int32_t>(NextDouble() * static_cast<double>(range)) + minValue;

    // One random number does not cover this range, so a second one decides the sign.
    const int32_t magnitude = Next();
    const double draw = Next() % 2 == 0 ? -magnitude : magnitude;
    return static_cast<int32_t>(
        static_cast<int64_t>((draw + (Modulus - 1)) / (2.0 * Modulus - 1) * static_cast<double>(range)) + minValue);
}

}
