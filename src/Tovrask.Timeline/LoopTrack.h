#pragma once

#include "Host.Qt/Timelines/Director.h"

namespace Tovrask::Timeline
{

class LoopTrackClip : public Host::Clip
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int repeat MEMBER repeat) // how often the timeline jumps back; a negative number means forever

public:
    int repeat = 0;
};

// Repeats the parts of the timeline that its clips cover. All clips share one counter of repetitions.
class LoopTrack : public Host::Track
{
    Q_OBJECT
    QML_ELEMENT

public:
    std::unique_ptr<Host::Mixer> MakeMixer(Host::Director& director) override;
};

}
