#include "Tovrask.FixedPoint/RandomProvider.h"

namespace Tovrask::FixedPoint
{

void RandomProvider::SetSeed(int32_t newSeed)
{
    seed = newSeed;
    random = Random(newSeed);
}

Fix RandomProvider::GetValue() { return Fix::GetRandom(random); }

int32_t RandomProvider::GetValue(int32_t minValue, int32_t maxValue)
{
    return Fix::GetRandom(random, minValue, maxValue).AsInt();
}

bool RandomProvider::IsLucky(Fix percentage)
{
    const int32_t whole = percentage.AsInt();
    // No random value is drawn here, not even for 0.5 percent. Otherwise, stored battles could not be replayed.
    if (whole < 1)
        return false;
    if (whole > 99)
        return true;

    return Fix::GetRandom(random, 0, 100) < percentage;
}

}
