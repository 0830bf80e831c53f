#include "Tovrask.Bravadon.Views/Cameras/AspectRatioComponents.h"

#include "Host.Qt/Scene/Stage.h"
#include "Tovrask.Bravadon.Views/Cameras/CameraAspectRatio.h"

namespace Tovrask::Bravadon::Views
{

void AspectRatioScaleComponent::UpdateAspectRatioScale()
{
    const float shape = GetAspectRatioScale(aspectRatioReference, matchWidth, clampScale);
    setScale(scaleMultiplier * std::lerp(1.0f, 1 / shape, std::clamp(scaleRatio, 0.0f, 1.0f)));
}

float DynamicAspectRatioFitterComponent::GetAspectRatio() const
{
    const Host::Rectangle area = Host::Stage::Current().Screen().SafeArea();
    // If the screen has this orientation, the result is its short side divided by its long side.
    switch (orientation)
    {
    case Portrait:
        return area.width / area.height;
    case Landscape:
        return area.height / area.width;
    }
    throw ArgumentOutOfRangeException("orientation");
}

void DynamicAspectRatioFitterComponent::geometryChange(const QRectF& now, const QRectF& before)
{
    SceneObject::geometryChange(now, before);
    // If this object is not enabled yet, OnEnabled will update the aspect ratio.
    if (now.size() != before.size() && HasBegun() && IsActiveInHierarchy())
        Guard([this] { UpdateAspectRatio(); });
}

}
