#pragma once

#include <functional>

namespace Host
{
class ISceneObject;
}

namespace Tovrask::Bravadon::Views
{

// A view that plays its end where it was before it may go back to its pool.
class IViewDelayedDestruction
{
public:
    using Callback = std::function<void(Host::ISceneObject&)>;

    virtual ~IViewDelayedDestruction() = default;

    virtual void PlayDelayedDestruction(Callback whenPlayed) = 0; // Calls at once when there is nothing to play.
};

}
