#include "Tovrask.Timeline/TimelineEntry.h"

namespace Tovrask::Timeline
{

float TimelineEntry::PlayTimelineEntry()
{
    if (!transition)
        return 0;

    // PlayFromStart reads isMuted only once, when the run begins. So the tracks can be unmuted at the end of this
    // function.
    std::vector<Host::Track*> muted;
    for (Host::Track* track : muteTracks)
    {
        if (track && !track->isMuted)
        {
            track->isMuted = true;
            muted.push_back(track);
        }
    }
    const Finally unmute(
        [&]
        {
            for (Host::Track* track : muted)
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
        stopped = timeline->OnStopped.Subscribe([this] { Leave(behaviourOnStop); });
}

void TimelinePlaybackComponent::OnDisabled()
{
    stopped.End();
    if (!timeline)
        return;

    Leave(behaviourOnDisable);
    if (behaviourOnDisable == ForceFirstFrame)
        timeline->Stop(); // Otherwise, a running timeline would continue and replace the first frame.
}

void TimelinePlaybackComponent::Leave(PlaybackStopBehaviour behaviour)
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
