#pragma once

#include "Host.Qt/Timelines/Director.h"

namespace Tovrask::Timeline
{

// What a clip does in one run of a timeline.
class PlayableBehaviour
{
public:
    virtual ~PlayableBehaviour() = default;

    virtual void Enter(const Host::TrackFrame&) {}
    virtual void Process(const Host::TrackFrame&, const Host::ClipState&) {} // called in every frame of the clip
    virtual void Leave(const Host::ClipState&) {}                            // also called when the timeline stops
};

// A clip with a PlayableBehaviour of its own.
class PlayableClip : public Host::Clip
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Use one of the kinds of clip.")

public:
    virtual std::unique_ptr<PlayableBehaviour> MakeBehaviour() const { return nullptr; }
};

// A track for all kinds of PlayableClip.
class PlayableTrack : public Host::Track
{
    Q_OBJECT
    QML_ELEMENT

public:
    std::unique_ptr<Host::Mixer> MakeMixer(Host::Director& director) override;
};

// Pauses the whole timeline when the clip starts. The next call of Play continues the timeline.
class PauseTimelineAsset : public Tovrask::Timeline::PlayableClip
{
    Q_OBJECT
    QML_ELEMENT

public:
    std::unique_ptr<PlayableBehaviour> MakeBehaviour() const override;
};

}
