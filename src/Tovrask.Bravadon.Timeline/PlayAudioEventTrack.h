#pragma once

#include "Host.Qt/Timelines/Director.h"

namespace Tovrask::Bravadon::Timeline
{

// Plays a sound when the timeline reaches this clip.
class PlayAudioEventClip : public Host::Clip
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString eventData MEMBER eventData)            // "audio/battle/Strike"
    Q_PROPERTY(bool isTrigger MEMBER isTrigger)               // if false, the sound fades and ends with the clip
    Q_PROPERTY(bool stopWithTimeline MEMBER stopWithTimeline) // if false, the sound goes on when the timeline stops

public:
    QString eventData;
    bool isTrigger = true;
    bool stopWithTimeline = false;
};

class PlayAudioEventTrack : public Host::Track
{
    Q_OBJECT
    QML_ELEMENT

public:
    std::unique_ptr<Host::Mixer> MakeMixer(Host::Director& director) override;
    std::string Fault() const override;
};

}
