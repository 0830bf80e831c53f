#include "Tovrask.Bravadon.Views/Effects/BezierLineComponent.h"

#include "Host.Qt/World/WorldObject.h"
#include "Host/Platform.h"

namespace Tovrask::Bravadon::Views
{

void BezierLineComponent::OnEnabled()
{
    WorldLine::OnEnabled();
    // In the stage Camera, both ends of the line have already moved.
    updateSubscription = Host::Platform::Current()
                             .frames.During(Host::FrameStage::Camera)
                             .Subscribe(this, &BezierLineComponent::SetPositionOfBezierCurve);
}

void BezierLineComponent::OnDisabled()
{
    updateSubscription.End();
    WorldLine::OnDisabled();
}

void BezierLineComponent::SetPositionOfBezierCurve()
{
    if (!startPoint || !endPoint || segmentsAmount <= 0)
        return SetPoints({});

    const Host::Vector3 start = Host::WorldObject::PointOf(*startPoint);
    const Host::Vector3 way = Host::WorldObject::PointOf(*endPoint) - start;
    const float endHeight = bezierLineProfile.At(1); // subtracted, so that the line ends exactly at endPoint
    std::vector<Host::Vector3> points;
    for (int i = 0; i <= segmentsAmount; ++i)
    {
        const float share = static_cast<float>(i) / static_cast<float>(segmentsAmount);
        const float arcHeight = (bezierLineProfile.At(share) - endHeight * share) * heightMultiplier;
        const float startHeight = heightShift * (1 - share); // The end of the line is not raised.
        points.push_back(start + way * share + Host::Vector3{0, arcHeight + startHeight, 0});
    }
    SetPoints(std::move(points));
}

}
