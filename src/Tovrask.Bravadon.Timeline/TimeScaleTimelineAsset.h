#pragma once

#include "Host/Curve.h"
#include "Tovrask.Timeline/PlayableTrack.h"

namespace Tovrask::Bravadon::Timeline
{

// Slows the whole game down or speeds it up while it lasts. Its director needs the clock Unscaled.
class TimeScaleTimelineAsset : public Tovrask::Timeline::PlayableClip
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Host::Curve timescaleWarp MEMBER timescaleWarp) // over the seconds of the clip

public:
    std::unique_ptr<Tovrask::Timeline::PlayableBehaviour> MakeBehaviour() const override;

private:
    Host::Curve timescaleWarp = Host::Curve::Constant(1);
};

}
