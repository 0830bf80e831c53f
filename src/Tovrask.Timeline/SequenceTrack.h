#pragma once

#include "Host.Qt/Timelines/Director.h"

#include <optional>

namespace Tovrask::Timeline
{

class SequenceClip : public Host::Clip
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool playBackwards MEMBER playBackwards)

public:
    bool playBackwards = false;
};

// A track whose target is another director. During each clip, the other director's timeline is played once.
class SequenceTrack : public Host::Track
{
    Q_OBJECT
    QML_ELEMENT

public:
    std::unique_ptr<Host::Mixer> MakeMixer(Host::Director& director) override;
};

// Returns the state of an active clip that controls other timelines. A clip that ended in this frame still counts as
// active, because the other timelines would otherwise stop shortly before their own end.
inline std::optional<Host::ClipState> LeadingState(const Host::TrackFrame& frame, const Host::ClipState& state)
{
    if (state.IsActive())
        return state;
    if (frame.HasPassed(state.clip->End()))
        return Host::ClipState{.clip = state.clip, .time = state.clip->duration, .weight = 1};
    return {};
}

// Takes control of a director, so that its time can be set from outside.
inline void Lead(Host::Director& director)
{
    const bool isControlled = director.clock == Host::Director::Manual;
    if (isControlled && director.IsPaused())
        director.Play(); // StartControl would start the effects and sounds again.
    else if (!director.IsPlaying())
        director.StartControl();
}

}
