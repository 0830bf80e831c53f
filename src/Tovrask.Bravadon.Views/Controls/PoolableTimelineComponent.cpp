#include "Tovrask.Bravadon.Views/Controls/PoolableTimelineComponent.h"

namespace Tovrask::Bravadon::Views
{

void PoolableTimelineComponent::Play() { playableDirector->PlayFromStart(); }

void PoolableTimelineComponent::OnRecycle() { setScale(1); }

void PoolableTimelineComponent::OnRelease() { OnPlayed.Clear(); }

void PoolableTimelineComponent::OnCreated()
{
    if (playableDirector->endMode != Host::Director::None)
        throw NotSupportedException(
            "TimelineTextVfxComponent " + Name() + " should only be used in Director.None"); // Other modes never end.
}

void PoolableTimelineComponent::OnEnabled()
{
    stopped = playableDirector->OnStopped.Subscribe(
        [this]
        {
            // The timeline also stops if the effect is deactivated before its end.
            if (IsActiveInHierarchy())
                OnPlayed.Raise(this);
        });
}

void PoolableTimelineComponent::OnDisabled() { stopped.End(); }

}
