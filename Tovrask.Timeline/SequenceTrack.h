#pragma once

#include "Host.Qt/Timelines/Director.h"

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

}
