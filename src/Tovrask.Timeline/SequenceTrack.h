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

// Its target, another director, runs through once while a clip lasts.
class SequenceTrack : public Host::Track
{
    Q_OBJECT
    QML_ELEMENT

public:
    std::unique_ptr<Host::Mixer> MakeMixer(Host::Director& director) override;
};

// Where a clip stands that leads other timelines. A frame jumps over its end: they must not stay shortly before.
inline std::optional<Host::ClipState> LeadingState(const Host::TrackFrame& frame, const Host::ClipState& state)
{
    if (state.IsActive())
        return state;
    if (frame.HasPassed(state.clip->End()))
        return Host::ClipState{state.clip, state.clip->duration, 1};
    return {};
}

// Takes a timeline over. One that was only paused goes on: what it has shown and sounded does not come again.
inline void Lead(Host::Director& director)
{
    if (director.IsPaused() && director.clock == Host::Director::Manual)
        director.Play();
    else if (!director.IsPlaying())
        director.StartControl();
}

}
