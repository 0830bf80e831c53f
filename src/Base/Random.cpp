#include "Base/Random.h"

#include <random>

namespace Base::Random
{

namespace
{

std::mt19937_64& Generator()
{
    static std::mt19937_64 generator{std::random_device()()};
    return generator;
}

}

int32_t Range(int32_t from, int32_t to)
{
    return to <= from ? from : std::uniform_int_distribution<int32_t>(from, to - 1)(Generator());
}

float Range(float from, float to)
{
    // Chooses a whole number of steps, so that both bounds are possible results.
    constexpr int32_t Steps = 1 << 24;
    const float part = static_cast<float>(std::uniform_int_distribution<int32_t>(0, Steps)(Generator())) / Steps;
    return from + part * (to - from);
}

void SetSeed(uint64_t seed) { Generator().seed(seed); }

}
