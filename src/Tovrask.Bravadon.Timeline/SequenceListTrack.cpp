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
            if (!state)
                continue;

            for (size_t i = 0; i < list->Directors.size(); ++i)
            {
                if (Host::Director* director = list->Directors[i].Get())
                    Drive(*director, static_cast<double>(i), *state, frame.duration);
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
    void Drive(Host::Director& director, double index, const Host::ClipState& state, double passedSeconds)
    {
        const double length = director.Duration();
        const auto [delay, span] = useDynamicDelay ? DynamicTiming(length, state) : FixedTiming(state);
        const double share = std::clamp((state.time - delay * index) / span, 0.0, 1.0);
        Tovrask::Timeline::Lead(director); // takes control of the director
        const bool isBackwards = As<const SequenceListClip>(state.clip)->playBackwards;
        director.SetControlTime(length * (isBackwards ? 1 - share : share), passedSeconds);
    }

    struct Timing
    {
        double delay; // from the start of one timeline to the start of the next
        double span;  // the duration of each timeline
    };

    // Subtracts one delay for each timeline. So the last timeline ends one delay before the end of the clip.
    Timing FixedTiming(const Host::ClipState& state) const
    {
        const double span = state.clip->duration - sequenceDelay * static_cast<double>(list->Directors.size());
        if (span <= 0)
            throw NotSupportedException(
                Format("Timeline {0} sequence list does not support {1}s of delay.", list->Name(), sequenceDelay));
        return {sequenceDelay, span};
    }

    // All timelines keep their own length. If there are several timelines, the last one ends with the clip.
    Timing DynamicTiming(double length, const Host::ClipState& state) const
    {
        // The length is above 0, because no timeline in a list is empty.
        const double rest = state.clip->duration - length;
        if (rest < 0)
            throw NotSupportedException(
                "Dynamic delay can only be used on clips that are longer enough to play the sub sequence.");
        const size_t gaps = std::max<size_t>(list->Directors.size() - 1, 1);
        return {rest / static_cast<double>(gaps), length};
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
