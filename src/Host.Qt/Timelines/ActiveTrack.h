#pragma once

#include "Host.Qt/Timelines/Track.h"

#include <QtCore/QVariant>

namespace Host
{

// The target is active exactly while one of the track's clips is active. `property` can also name another boolean
// property.
class ActiveTrack : public Host::Track
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString property MEMBER property)
    Q_PROPERTY(StateAfterwards afterwards MEMBER afterwards)

public:
    enum StateAfterwards // the target's state after the director has stopped
    {
        Active,
        Inactive,
        Revert, // as it was before
        LeaveAsIs
    };
    Q_ENUM(StateAfterwards)

    std::unique_ptr<Mixer> MakeMixer(Director& director) override;

private:
    QString property = "active";
    StateAfterwards afterwards = LeaveAsIs;
};

// Gives a property of the target another value for a while: other colours, another picture.
class ChangeClip : public Host::Clip
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QVariant value MEMBER value)

public:
    QVariant value;
};

class ChangeTrack : public Host::Track
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString property MEMBER property)

public:
    std::unique_ptr<Mixer> MakeMixer(Director& director) override;

private:
    QString property;
};

}
