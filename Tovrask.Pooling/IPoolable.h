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
    CanGrow,
    Ignore, // There are never more copies.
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
