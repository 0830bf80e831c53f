#include "Tovrask.Bravadon.Views/Controls/PoolableTimelineComponent.h"

namespace Tovrask::Bravadon::Views
{

void PoolableTimelineComponent::Play() { playableDirector->PlayFromStart(); }

void PoolableTimelineComponent::OnRecycle() { setScale(1); }

void PoolableTimelineComponent::OnRelease() { OnPlayed.Clear(); }

void PoolableTimelineComponent::OnCreated()
{
    // With any other end mode, the timeline never stops, so the effect would not return to its pool.
    if (playableDirector->endMode != Host::Director::None)
        throw NotSupportedException("TimelineTextVfxComponent " + Name() + " should only be used in Director.None");
}

void PoolableTimelineComponent::OnEnabled()
{
    timelineEndSubscription = playableDirector->OnStopped.Subscribe(
        [this]
        {
            // The timeline also stops if the effect is deactivated before its end.
            if (IsActiveInHierarchy())
                OnPlayed.Raise(this);
        });
}

void PoolableTimelineComponent::OnDisabled() { timelineEndSubscription.End(); }

}
