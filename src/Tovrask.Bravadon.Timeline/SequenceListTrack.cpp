#include "Tovrask.Bravadon.Timeline/SequenceListTrack.h"

#include "Base/Format.h"
#include "Tovrask.Timeline/SequenceTrack.h"

#include <algorithm>

namespace Tovrask::Bravadon::Timeline
{

namespace
{

class SequenceListMixer : public Host::Mixer
{
public:
    SequenceListMixer(double sequenceDelay, bool useDynamicDelay)
        : sequenceDelay(sequenceDelay), useDynamicDelay(useDynamicDelay)
    {
    }

    void Evaluate(const Host::TrackFrame& frame) override
    {
        // If the track has lost its target, the earlier list stays, so that Stop can still release its timelines.
        if (auto* target = qobject_cast<TimelineSequenceListComponent*>(frame.target))
            list = target;
        if (!list)
            return;

        for (const Host::ClipState& clip : frame.clips)
        {
            const std::optional<Host::ClipState> state = Tovrask::Timeline::LeadingState(frame, clip);
            if (!state) // The clip is not active.
                continue;

            for (size_t i = 0; i < list->Directors.size(); ++i)
            {
                if (Host::Director* director = list->Directors[i].Get())
                    ShowTimeline(*director, i, *state, frame.duration);
            }
        }
    }

    void Pause() override
    {
        ForEachDirector([](Host::Director& director) { director.Pause(); });
    }

    void Stop() override
    {
        ForEachDirector([](Host::Director& director) { director.StopControl(); });
    }

private:
    // Moves one timeline of the list to the time that matches the clip's current time.
    void ShowTimeline(Host::Director& director, size_t index, const Host::ClipState& state, double passedSeconds)
    {
        const double length = director.Duration();
        const Timing timing = useDynamicDelay ? DynamicTiming(length, state) : FixedTiming(state);
        const double start = timing.delay * static_cast<double>(index);
        double progress = std::clamp((state.time - start) / timing.playTime, 0.0, 1.0);
        if (As<const SequenceListClip>(state.clip)->playBackwards)
            progress = 1 - progress;
        Tovrask::Timeline::Lead(director); // takes control of the director
        director.SetControlTime(length * progress, passedSeconds);
    }

    struct Timing
    {
        double delay;    // seconds from the start of one timeline to the start of the next
        double playTime; // seconds in which each timeline is played; always above 0
    };

    // All timelines have the same play time: the duration of the clip minus one delay for each timeline. So the last
    // timeline ends one delay before the end of the clip.
    Timing FixedTiming(const Host::ClipState& state) const
    {
        const double allDelays = sequenceDelay * static_cast<double>(list->Directors.size());
        const double playTime = state.clip->duration - allDelays;
        if (playTime <= 0)
            throw NotSupportedException(
                Format("Timeline {0} sequence list does not support {1}s of delay.", list->Name(), sequenceDelay));
        return {.delay = sequenceDelay, .playTime = playTime};
    }

    // Each timeline keeps its own length, which is above 0, because no timeline in a list is empty. The delays are
    // chosen so that the last timeline ends with the clip.
    Timing DynamicTiming(double length, const Host::ClipState& state) const
    {
        const double allDelays = state.clip->duration - length;
        if (allDelays < 0)
            throw NotSupportedException(
                "Dynamic delay can only be used on clips that are longer enough to play the sub sequence.");
        // A single timeline needs no delay. The number 1 only avoids a division by 0.
        const size_t delays = std::max<size_t>(list->Directors.size() - 1, 1);
        return {.delay = allDelays / static_cast<double>(delays), .playTime = length};
    }

    template<class Function>
    void ForEachDirector(Function function)
    {
        if (!list)
            return;
        for (const auto& director : list->Directors)
        {
            if (director)
                function(*director.Get());
        }
    }

    const double sequenceDelay;
    const bool useDynamicDelay;
    Host::ScenePointer<TimelineSequenceListComponent> list;
};

}

std::unique_ptr<Host::Mixer> SequenceListTrack::MakeMixer(Host::Director&)
{
    return std::make_unique<SequenceListMixer>(sequenceDelay, useDynamicDelay);
}

}
