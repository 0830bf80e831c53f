#pragma once

#include "Host.Qt/Timelines/Director.h"

namespace Tovrask::Bravadon::Timeline
{

// Timelines that play as one, such as those of a list's rows. Views fill it.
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

// Its target is a list of timelines, which may start one after the other.
class SequenceListTrack : public Host::Track
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(double sequenceDelay MEMBER sequenceDelay)   // seconds; all run equally long
    Q_PROPERTY(bool useDynamicDelay MEMBER useDynamicDelay) // Each keeps its speed, and the last ends with the clip.

public:
    std::unique_ptr<Host::Mixer> MakeMixer(Host::Director& director) override;

private:
    double sequenceDelay = 0;
    bool useDynamicDelay = false;
};

}
