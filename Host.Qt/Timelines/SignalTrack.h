#pragma once

#include "Host.Qt/Timelines/Track.h"

namespace Host
{

// Calls a method of the track's target when playback passes its start, however long the frame.
class Signal : public Host::Clip
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString method MEMBER method) // Q_INVOKABLE or a slot, without arguments

public:
    Signal() { duration = 0; }

    QString method;
};

// SignalTrack { target: view; Signal { start: 0.4; method: "OnOrbSignal" } }
class SignalTrack : public Host::Track
{
    Q_OBJECT
    QML_ELEMENT

public:
    std::unique_ptr<Mixer> MakeMixer(Director& director) override;
};

}
