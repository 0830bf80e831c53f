#pragma once

#include "Tovrask.Bravadon.Simulation/Verification/VerificationHash.h"

namespace Tovrask::Bravadon::Simulation
{

// The base class of components that list their members in Members(). These members are reset and hashed. Members that
// must not be hashed are reset in the component's own OnReset.
template<class T>
struct ComponentOf : DataComponent
{
    void OnReset() override
    {
        std::apply([](auto&... members) { ((members = {}), ...); }, static_cast<T*>(this)->Members());
    }
    int32_t GetVerificationHash() const override
    {
        const auto hash = [this](const auto&... members)
        { return HashWith(DataComponent::GetVerificationHash(), members...); };
        // Members() cannot be const, because OnReset changes the members through it.
        return std::apply(hash, const_cast<T*>(static_cast<const T*>(this))->Members());
    }

protected:
    ~ComponentOf() = default;
};

}
