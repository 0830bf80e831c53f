#pragma once

#include <cstdint>

namespace Tovrask::Pooling
{

// Implemented by the root object of a template whose copies are reused. Its functions must reset a used copy.
class IPoolable
{
public:
    virtual ~IPoolable() = default;

    virtual void OnRecycle() {} // called before GetInstance returns the copy, which is already active
    virtual void OnRelease() {} // called when the copy is released, while it is still active
};

enum class PoolOverflowBehavior
{
    // If no copy is free, the pool throws. This only works with OverrideOverflowBehaviour. In PoolSettings, Crash means
    // the same as CanGrow.
    Crash,
    Ignore, // The pool never creates more copies.
    CanGrow,
};

enum class PoolGrowthBehavior
{
    Prewarm,  // Creates all copies at the start. If all of them are in use later, the pool doubles its size.
    OnDemand, // creates one copy at a time
};

struct PoolSettings
{
    int32_t numberOfInstances = 1;
    PoolOverflowBehavior poolOverflowBehavior = PoolOverflowBehavior::CanGrow;
    PoolGrowthBehavior poolGrowthBehavior = PoolGrowthBehavior::Prewarm;
};

// Placed in a template whose copies should be kept and reused.
class IPoolableComponent
{
public:
    virtual ~IPoolableComponent() = default;

    virtual PoolSettings Settings() const = 0;
};

}
