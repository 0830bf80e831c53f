#pragma once

#include "Tovrask.FixedPoint/Fix.h"
#include "Tovrask.FixedPoint/Random.h"

namespace Tovrask::FixedPoint
{

// Makes all random decisions of a simulation. Their order affects the result.
class IRandomProvider
{
public:
    virtual ~IRandomProvider() = default;
    virtual int32_t Seed() const = 0;
    virtual void SetSeed(int32_t seed) = 0;
    // From 0 to 1.
    virtual Fix GetValue() = 0;
    // At least minValue, less than maxValue.
    virtual int32_t GetValue(int32_t minValue, int32_t maxValue) = 0;
    // Returns true with this chance. Below 1 percent, the result is always false, and from 100 percent on always true.
    // No random value is drawn in these two cases.
    virtual bool IsLucky(Fix percentage) = 0;
};

class RandomProvider final : public IRandomProvider
{
public:
    int32_t Seed() const override { return seed; }
    void SetSeed(int32_t newSeed) override;
    Fix GetValue() override;
    int32_t GetValue(int32_t minValue, int32_t maxValue) override;
    bool IsLucky(Fix percentage) override;

private:
    int32_t seed = 0;
    Random random{0};
};

}
