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
            if (!state || !director) // The clip is not active, or the director was destroyed.
                continue;

            float progress = state->Progress();
            if (As<const SequenceClip>(state->clip)->playBackwards)
                progress = 1 - progress;
            Lead(*director.Get()); // takes control of the director
            director->SetControlTime(director->Duration() * progress, frame.duration);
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
