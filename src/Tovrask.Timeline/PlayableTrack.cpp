#include "Tovrask.Timeline/PlayableTrack.h"

namespace Tovrask::Timeline
{

namespace
{

class PlayableMixer : public Host::Mixer
{
public:
    explicit PlayableMixer(const QList<Host::Clip*>& clips)
    {
        for (const Host::Clip* clip : clips)
            playables.push_back({As<const PlayableClip>(clip)->MakeBehaviour()});
    }

    void Evaluate(const Host::TrackFrame& frame) override
    {
        for (size_t i = 0; i < playables.size(); ++i)
        {
            Playable& playable = playables[i];
            const Host::ClipState& state = frame.clips[i];
            const bool wasActive = playable.isActive;
            playable.isActive = state.IsActive();
            playable.lastState = state;
            if (playable.isActive)
            {
                if (!wasActive)
                    playable.behaviour->Enter(frame);
                playable.behaviour->Process(frame, state);
            }
            else if (wasActive)
            {
                playable.behaviour->Leave(state);
            }
        }
    }

    void Stop() override
    {
        for (Playable& playable : playables)
        {
            if (std::exchange(playable.isActive, false))
                playable.behaviour->Leave(playable.lastState);
        }
    }

private:
    struct Playable
    {
        std::unique_ptr<PlayableBehaviour> behaviour;
        Host::ClipState lastState = {};
        bool isActive = false;
    };

    std::vector<Playable> playables; // one for each clip
};

class PauseTimelineBehaviour : public PlayableBehaviour
{
public:
    void Enter(const Host::TrackFrame& frame) override
    {
        if (isStopped)
            return;

        isStopped = true;
        frame.director.Pause();
    }

    // If the timeline jumps back before it has reached the end of the clip, isStopped stays true. So the clip does not
    // pause the timeline a second time.
    void Leave(const Host::ClipState& state) override
    {
        constexpr float AlmostOver = 0.9f;
        if (state.Progress() >= AlmostOver)
            isStopped = false;
    }

private:
    bool isStopped = false; // true after the clip has paused the timeline
};

}

std::unique_ptr<Host::Mixer> PlayableTrack::MakeMixer(Host::Director&)
{
    return std::make_unique<PlayableMixer>(Clips());
}

std::unique_ptr<PlayableBehaviour> PauseTimelineAsset::MakeBehaviour() const
{
    return std::make_unique<PauseTimelineBehaviour>();
}

}
