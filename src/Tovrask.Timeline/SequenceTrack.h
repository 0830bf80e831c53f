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
        return Host::ClipState{state.clip, state.clip->duration, 1};
    return {};
}

// Takes control of a director. If it was only paused, it continues, so that its effects and sounds do not start again.
inline void Lead(Host::Director& director)
{
    if (director.IsPaused() && director.clock == Host::Director::Manual)
        director.Play();
    else if (!director.IsPlaying())
        director.StartControl();
}

}
