#pragma once

#include "Host/Curve.h"
#include "Tovrask.Timeline/PlayableTrack.h"

namespace Tovrask::Bravadon::Timeline
{

// A clip that changes the speed of the whole game while it plays. Its director must use the clock Unscaled.
class TimeScaleTimelineAsset : public Tovrask::Timeline::PlayableClip
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Host::Curve timescaleWarp MEMBER timescaleWarp) // the game's speed at each second of the clip

public:
    std::unique_ptr<Tovrask::Timeline::PlayableBehaviour> MakeBehaviour() const override;

private:
    Host::Curve timescaleWarp = Host::Curve::Constant(1);
};

}
