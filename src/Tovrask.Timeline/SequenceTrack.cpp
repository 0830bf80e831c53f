#include "Tovrask.Timeline/SequenceTrack.h"

namespace Tovrask::Timeline
{

namespace
{

class SequenceMixer : public Host::Mixer
{
public:
    void Evaluate(const Host::TrackFrame& frame) override
    {
        auto* target = qobject_cast<Host::Director*>(frame.target);
        if (!frame.isPlaying || !target || !target->Asset())
            return;

        if (!hasStarted)
        {
            hasStarted = true;
            director = target; // This director is used until the end, even if another one is bound later.
        }
        for (const Host::ClipState& clip : frame.clips)
        {
            const std::optional<Host::ClipState> state = LeadingState(frame, clip);
            if (!state || !director)
                continue;
            Lead(*director.Get());
            const float progress = state->Progress();
            const bool isBackwards = As<const SequenceClip>(state->clip)->playBackwards;
            director->SetControlTime(director->Duration() * (isBackwards ? 1 - progress : progress), frame.duration);
        }
    }

    void Pause() override
    {
        if (director)
            director->Pause();
    }

    void Stop() override
    {
        if (director)
            director->StopControl();
    }

private:
    bool hasStarted = false;
    Host::ScenePointer<Host::Director> director;
};

}

std::unique_ptr<Host::Mixer> SequenceTrack::MakeMixer(Host::Director&) { return std::make_unique<SequenceMixer>(); }

}
