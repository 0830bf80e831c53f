#pragma once

#include "Host.Qt/Timelines/Track.h"

namespace Host
{

// Its target, a scene object, is active exactly while one of the clips is.
class ActiveTrack : public Host::Track
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(StateAfterwards afterwards MEMBER afterwards)

public:
    enum StateAfterwards // when the director has stopped
    {
        Active,
        Inactive,
        Revert, // as it was before
        LeaveAsIs
    };
    Q_ENUM(StateAfterwards)

    std::unique_ptr<Mixer> MakeMixer(Director& director) override;

private:
    StateAfterwards afterwards = LeaveAsIs;
};

}
