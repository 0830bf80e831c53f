#include "Tovrask.Bravadon.Views/Cameras/CameraAspectRatio.h"

#include "Host.Qt/Scene/Stage.h"

namespace Tovrask::Bravadon::Views
{

float GetAspectRatioScale(Host::Vector2 reference, bool matchWidth)
{
    const Host::Vector2 screen = Host::Stage::Current().Screen().Size();
    const float scale = (reference.x / reference.y) / (screen.x / screen.y);
    return matchWidth ? scale : 1 / scale;
}

void CameraAspectRatio::UpdateToAspectRatio(const CameraAspectRatioConfig& config)
{
    shown = &config;
    resized = Host::Stage::Current().OnResized.Subscribe(this, &CameraAspectRatio::Update);
    Update();
}

void CameraAspectRatio::Update()
{
    if (!shown)
        return;

    const CameraAspectRatioConfig& config = *shown;
    float scale = GetAspectRatioScale({static_cast<float>(config.ReferenceAspectRatio.width()),
                                          static_cast<float>(config.ReferenceAspectRatio.height())},
        config.MatchWidth);
    if (config.ClampScale)
        scale = std::max(scale, 1.0f);

    const float angle = config.ReferenceFieldOfView;
    if (config.AdaptFov)
        Need(FindAbove<Host::Camera>()).SetFieldOfView(std::lerp(angle, scale * angle, config.Amount.At(scale)));
    if (!offsetHolder || !config.UsePositionOffsetCurves)
        return;

    offsetHolder->SetPosition({config.Position.x(), config.Position.y() + config.CameraYOffsetCurve.At(scale),
        config.Position.z() + config.CameraZOffsetCurve.At(scale)});
    offsetHolder->SetRotation(QQuaternion::fromEulerAngles(config.Rotation));
}

}
