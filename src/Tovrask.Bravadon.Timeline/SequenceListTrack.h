#pragma once

#include "Host.Qt/Timelines/Director.h"

namespace Tovrask::Bravadon::Timeline
{

// Timelines that play together, such as those of a list's rows. Views fill the list.
class TimelineSequenceListComponent : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    std::vector<Host::ScenePointer<Host::Director>> Directors;
};

class SequenceListClip : public Host::Clip
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool playBackwards MEMBER playBackwards)

public:
    bool playBackwards = false;
};

// A track whose target is a list of timelines. These can start one after the other.
class SequenceListTrack : public Host::Track
{
    Q_OBJECT
    QML_ELEMENT
    // seconds from the start of one timeline to the start of the next; all timelines get the same length
    Q_PROPERTY(double sequenceDelay MEMBER sequenceDelay)
    // If true, timelines keep their speed, and the delay is chosen so that the last one ends with the clip.
    Q_PROPERTY(bool useDynamicDelay MEMBER useDynamicDelay)

public:
    std::unique_ptr<Host::Mixer> MakeMixer(Host::Director& director) override;

private:
    double sequenceDelay = 0;
    bool useDynamicDelay = false;
};

}
