#include "Tovrask.Timeline/LoopTrack.h"

namespace Tovrask::Timeline
{

namespace
{

class LoopMixer : public Host::Mixer
{
public:
    void Evaluate(const Host::TrackFrame& frame) override
    {
        wasPlaying.resize(frame.clips.size());
        for (size_t i = 0; i < frame.clips.size(); ++i)
        {
            const Host::ClipState& state = frame.clips[i];
            if (!state.IsActive() && (frame.isSeek || !wasPlaying[i]))
            {
                wasPlaying[i] = false;
                continue;
            }

            wasPlaying[i] = true; // If the next frame skips the clip's end, this value shows that the clip was playing.
            const auto& clip = *As<const LoopTrackClip>(state.clip);
            const bool isAtEnd = frame.time + 2 * frame.duration >= clip.End();
            if (!isAtEnd || (clip.repeat >= 0 && jumps >= clip.repeat))
                continue;

            ++jumps;
            return frame.director.SetTime(clip.start);
        }
    }

private:
    std::vector<bool> wasPlaying; // by clip
    int jumps = 0;
};

}

std::unique_ptr<Host::Mixer> LoopTrack::MakeMixer(Host::Director&) { return std::make_unique<LoopMixer>(); }

}
