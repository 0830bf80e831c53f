#pragma once

#include <cstdint>

namespace Tovrask::Pooling
{

// Implemented by the root object of a template whose copies are reused. Its functions must reset a used copy.
class IPoolable
{
public:
    virtual ~IPoolable() = default;

    virtual void OnRecycle() {} // called when the copy is handed out, after it was activated
    virtual void OnRelease() {} // called when the copy is returned, while it is still active
};

enum class PoolOverflowBehavior
{
    Crash,  // Throws, to find pools that are too small. Only for overrides; in the settings, it means CanGrow.
    Ignore, // The pool never creates more copies.
    CanGrow,
};

enum class PoolGrowthBehavior
{
    Prewarm,  // Creates all copies at the start. Later, the pool doubles its size when it is empty.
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
