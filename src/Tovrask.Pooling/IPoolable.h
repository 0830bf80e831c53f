#pragma once

#include <cstdint>

namespace Tovrask::Pooling
{

// Implemented by the root of a template whose copies are used again: there they become as good as new.
class IPoolable
{
public:
    virtual ~IPoolable() = default;

    virtual void OnRecycle() {} // It is handed out and active.
    virtual void OnRelease() {} // It is handed back, and still active.
};

enum class PoolOverflowBehavior
{
    Crash,  // Only as an override, to find pools that are too small. As a setting it lets the pool grow.
    Ignore, // There are never more copies.
    CanGrow,
};

enum class PoolGrowthBehavior
{
    Prewarm,  // All copies are made at the start. Later the pool doubles.
    OnDemand, // one at a time
};

struct PoolSettings
{
    int32_t numberOfInstances = 1;
    PoolOverflowBehavior poolOverflowBehavior = PoolOverflowBehavior::CanGrow;
    PoolGrowthBehavior poolGrowthBehavior = PoolGrowthBehavior::Prewarm;
};

// Stands in a template whose copies are to be kept for the next use.
class IPoolableComponent
{
public:
    virtual ~IPoolableComponent() = default;

    virtual PoolSettings Settings() const = 0;
};

}
