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
            // A long frame can step over the end of the clip. The clip must still repeat.
            const bool hasSkippedEnd = !state.IsActive() && wasPlaying[i] && !frame.isSeek;
            wasPlaying[i] = state.IsActive() || hasSkippedEnd;
            if (!wasPlaying[i])
                continue;

            const auto& clip = *As<const LoopTrackClip>(state.clip);
            if (MustRepeat(clip, frame))
            {
                ++repetitions;
                return frame.director.SetTime(clip.start);
            }
        }
    }

private:
    bool MustRepeat(const LoopTrackClip& clip, const Host::TrackFrame& frame) const
    {
        const bool repeatsForever = clip.repeat < 0;
        if (!repeatsForever && repetitions >= clip.repeat)
            return false;

        // The timeline jumps back at most two frames before the end of the clip. Otherwise, a longer frame could show
        // what follows the clip.
        return frame.time + 2 * frame.duration >= clip.End();
    }

    std::vector<bool> wasPlaying; // by clip
    int repetitions = 0;          // the sum for all clips
};

}

std::unique_ptr<Host::Mixer> LoopTrack::MakeMixer(Host::Director&) { return std::make_unique<LoopMixer>(); }

}
