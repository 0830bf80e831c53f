#pragma once

#include "Host.Qt/Timelines/Track.h"

#include <QtCore/QVariant>

namespace Host
{

// Calls a method of the track's target when playback passes the clip's start, however long the frame is.
class Signal : public Host::Clip
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString method MEMBER method)      // Q_INVOKABLE or a slot
    Q_PROPERTY(QVariant argument MEMBER argument) // for a method that takes one: a text, a number, true or false

public:
    Signal() { duration = 0; }

    QString method;
    QVariant argument;
};

// SignalTrack { target: view; Signal { start: 0.4; method: "OnOrbSignal" } }
class SignalTrack : public Host::Track
{
    Q_OBJECT
    QML_ELEMENT

public:
    std::unique_ptr<Mixer> MakeMixer(Director& director) override;
    std::string Fault() const override;
};

}
