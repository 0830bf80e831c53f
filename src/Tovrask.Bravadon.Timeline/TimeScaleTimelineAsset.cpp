#include "Tovrask.Bravadon.Timeline/TimeScaleTimelineAsset.h"

#include "Host/Platform.h"

namespace Tovrask::Bravadon::Timeline
{

namespace
{

class TimeScaleTimelineBehaviour : public Tovrask::Timeline::PlayableBehaviour
{
public:
    explicit TimeScaleTimelineBehaviour(const Host::Curve& warp) : warp(warp) {}

    void Enter(const Host::TrackFrame&) override { scale = Host::Platform::Current().frames.Scale().Override(1); }
    void Process(const Host::TrackFrame&, const Host::ClipState& state) override
    {
        scale.Set(warp.At(static_cast<float>(state.time)));
    }
    void Leave(const Host::ClipState&) override { scale.End(); }

private:
    const Host::Curve warp;
    Host::TimeScaleOverride scale;
};

}

std::unique_ptr<Tovrask::Timeline::PlayableBehaviour> TimeScaleTimelineAsset::MakeBehaviour() const
{
    return std::make_unique<TimeScaleTimelineBehaviour>(timescaleWarp);
}

}
