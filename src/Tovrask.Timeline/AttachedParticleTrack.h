#pragma once

#include "Host.Qt/Timelines/ControlTrack.h"

#include <QtGui/QVector3D>

namespace Tovrask::Timeline
{

// Plays the clip's `source` at the position of the track's target, for example at a champion's hand.
class AttachedParticleClip : public Host::ControlClip
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QVector3D offset MEMBER offset) // in tiles for world objects, otherwise in units

public:
    QVector3D offset;
};

class AttachedParticleTrack : public Host::ControlTrack
{
    Q_OBJECT
    QML_ELEMENT

public:
    std::unique_ptr<Host::Mixer> MakeMixer(Host::Director& director) override;
};

}
