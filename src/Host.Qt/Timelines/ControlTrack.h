#pragma once

#include "Host.Qt/Timelines/Track.h"

namespace Host
{

// Drives a director, particles or whatever else has a time, while it is active.
class ControlClip : public Host::Clip
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QObject* source MEMBER source)   // It or the first below it. Unless set, the track's target.
    Q_PROPERTY(bool dontReset MEMBER dontReset) // Particles go on when the time jumps.

public:
    QPointer<QObject> source;
    bool dontReset = false;
};

class ControlTrack : public Host::Track
{
    Q_OBJECT
    QML_ELEMENT

public:
    std::unique_ptr<Mixer> MakeMixer(Director& director) override;
};

}
