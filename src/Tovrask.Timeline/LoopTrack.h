#pragma once

#include "Host.Qt/Timelines/Director.h"

namespace Tovrask::Timeline
{

class LoopTrackClip : public Host::Clip
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int repeat MEMBER repeat) // how often the timeline jumps back; below 0 for ever

public:
    int repeat = 0;
};

// Plays the part of the timeline below each of its clips again. All clips count the same jumps.
class LoopTrack : public Host::Track
{
    Q_OBJECT
    QML_ELEMENT

public:
    std::unique_ptr<Host::Mixer> MakeMixer(Host::Director& director) override;
};

}
