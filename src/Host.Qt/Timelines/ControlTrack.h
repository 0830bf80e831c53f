#pragma once

#include "Host.Qt/Timelines/Track.h"

namespace Host
{

// While this clip is active, it sets the time of a director, of particles, or of any other ITimeControl.
class ControlClip : public Host::Clip
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QObject* source MEMBER source)   // the object to control or an ancestor; by default, the track's target
    Q_PROPERTY(bool dontReset MEMBER dontReset) // if true, particles continue when the time jumps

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
