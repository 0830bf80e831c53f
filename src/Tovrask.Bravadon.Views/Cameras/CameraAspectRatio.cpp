#include "Tovrask.Bravadon.Views/Cameras/CameraAspectRatio.h"

#include "Host.Qt/Scene/Stage.h"

namespace Tovrask::Bravadon::Views
{

float GetAspectRatioScale(QSizeF aspectRatioReference, bool matchWidth, bool clampScale)
{
    const Host::Vector2 screen = Host::Stage::Current().Screen().Size();
    const auto reference = static_cast<float>(aspectRatioReference.width() / aspectRatioReference.height());
    const float widthScale = reference / (screen.x / screen.y); // above 1 if the screen is narrower than the reference
    const float scale = matchWidth ? widthScale : 1 / widthScale;
    return clampScale ? std::max(scale, 1.0f) : scale;
}

void CameraAspectRatio::UpdateToAspectRatio(const CameraAspectRatioConfig& config)
{
    appliedConfig = &config;
    resizeSubscription = Host::Stage::Current().OnResized.Subscribe(this, &CameraAspectRatio::Update);
    Update();
}

void CameraAspectRatio::Update()
{
    if (!appliedConfig)
        return; // The configuration was destroyed together with its arena.

    const CameraAspectRatioConfig& config = *appliedConfig;
    const float scale = GetAspectRatioScale(config.ReferenceAspectRatio, config.MatchWidth, config.ClampScale);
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
