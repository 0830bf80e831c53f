#pragma once

#include <functional>

namespace Host
{
class ISceneObject;
}

namespace Tovrask::Bravadon::Views
{

// A view that plays a last animation at its place before it returns to its pool.
class IViewDelayedDestruction
{
public:
    using Callback = std::function<void(Host::ISceneObject&)>;

    virtual ~IViewDelayedDestruction() = default;

    virtual void PlayDelayedDestruction(Callback whenPlayed) = 0; // Calls whenPlayed at once if there is no animation.
};

}
