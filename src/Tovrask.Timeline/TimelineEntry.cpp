#include "Tovrask.Timeline/TimelineEntry.h"

namespace Tovrask::Timeline
{

// Plays the timeline without the tracks in muteTracks. Returns the duration in seconds.
float TimelineEntry::PlayTimelineEntry()
{
    if (!transition)
        return 0;

    // PlayFromStart reads isMuted only once, so the tracks can be unmuted afterwards. Tracks that were already muted
    // stay muted.
    std::vector<Host::Track*> newlyMuted;
    for (Host::Track* track : muteTracks)
    {
        if (track && !track->isMuted)
        {
            track->isMuted = true;
            newlyMuted.push_back(track);
        }
    }
    const Finally unmute(
        [&]
        {
            for (Host::Track* track : newlyMuted)
                track->isMuted = false;
        });
    transition->PlayFromStart(/*rebuilds=*/true);
    return static_cast<float>(transition->Duration() / transition->speed);
}

void TimelineEntry::Stop()
{
    if (transition)
        transition->Stop();
}

void TimelinePlaybackComponent::OnCreated()
{
    timeline = FindAbove<Host::Director>();
    if (!timeline)
        throw NullReferenceException("TimelinePlaybackComponent needs a timeline component.");
}

void TimelinePlaybackComponent::OnEnabled()
{
    if (timeline)
        stopped = timeline->OnStopped.Subscribe([this] { ApplyStopBehaviour(behaviourOnStop); });
}

void TimelinePlaybackComponent::OnDisabled()
{
    stopped.End();
    if (!timeline)
        return;

    ApplyStopBehaviour(behaviourOnDisable);
    if (behaviourOnDisable == ForceFirstFrame)
        timeline->Stop(); // Otherwise, a running timeline would continue and replace the first frame.
}

void TimelinePlaybackComponent::ApplyStopBehaviour(PlaybackStopBehaviour behaviour)
{
    switch (behaviour)
    {
    case None:
        return;
    case ForceFirstFrame:
        timeline->SetTime(0);
        return timeline->Evaluate();
    case ForceLastFrame:
        return timeline->PlayInstant();
    case Destroy:
        return timeline->Destroy();
    }
}

}
