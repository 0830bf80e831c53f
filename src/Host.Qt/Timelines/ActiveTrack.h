#pragma once

#include "Host.Qt/Timelines/Track.h"

#include <QtCore/QVariant>

namespace Host
{

// The target is active exactly while one of the track's clips is active. To change another boolean property, set
// `property` to its name.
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
        Revert, // the state before the director started
        LeaveAsIs
    };
    Q_ENUM(StateAfterwards)

    std::unique_ptr<Mixer> MakeMixer(Director& director) override;

private:
    QString property = "active";
    StateAfterwards afterwards = LeaveAsIs;
};

// While the clip is active, a property of the target has another value, such as another colour or picture.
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
