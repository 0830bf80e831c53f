#pragma once

#include "Base/Event.h"
#include "Host.Qt/Scene/Parts.h"
#include "Host.Qt/World/Camera.h"
#include "Host/Curve.h"

#include <QtCore/QPointer>
#include <QtCore/QSize>

namespace Tovrask::Bravadon::Views
{

// Adapts the view of a camera to screens of any aspect ratio.
class CameraAspectRatioConfig : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QSizeF referenceAspectRatio MEMBER ReferenceAspectRatio)
    Q_PROPERTY(float referenceFieldOfView MEMBER ReferenceFieldOfView)
    Q_PROPERTY(bool matchWidth MEMBER MatchWidth)
    Q_PROPERTY(bool adaptFov MEMBER AdaptFov)
    Q_PROPERTY(Host::Curve amount MEMBER Amount)
    Q_PROPERTY(Host::Curve cameraYOffsetCurve MEMBER CameraYOffsetCurve)
    Q_PROPERTY(Host::Curve cameraZOffsetCurve MEMBER CameraZOffsetCurve)
    Q_PROPERTY(QVector3D position MEMBER Position)
    Q_PROPERTY(QVector3D rotation MEMBER Rotation)
    Q_PROPERTY(bool clampScale MEMBER ClampScale)
    Q_PROPERTY(bool usePositionOffsetCurves MEMBER UsePositionOffsetCurves)

public:
    // The input of each curve is the result of GetAspectRatioScale.
    QSizeF ReferenceAspectRatio{0, 0};                  // the screen that these values are made for
    float ReferenceFieldOfView = 1;                     // on the reference screen, in degrees
    bool MatchWidth = false;                            // See GetAspectRatioScale.
    bool AdaptFov = false;                              // If true, the field of view depends on the aspect ratio.
    Host::Curve Amount{{{0.5f, 1}, {1, 1}, {1.5f, 1}}}; // how much the field of view depends on the aspect ratio
    Host::Curve CameraYOffsetCurve{{{0.5f, 0}, {1, 0}, {1.5f, 1}}};
    Host::Curve CameraZOffsetCurve{{{0.5f, 1}, {1, 1}, {1.5f, 1}}};
    QVector3D Position;
    QVector3D Rotation;                   // degrees
    bool ClampScale = false;              // If true, the scale is at least 1.
    bool UsePositionOffsetCurves = false; // False leaves the camera where it is.
};

// Compares the screen with the reference. If both have the same height, but the screen is half as wide, the result is 2
// with `matchWidth` and 0.5 without it. With `clampScale`, the result is at least 1.
float GetAspectRatioScale(QSizeF aspectRatioReference, bool matchWidth, bool clampScale);

// Part of a camera: Camera { CameraAspectRatio { id: fitter } }
class CameraAspectRatio : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    // Updates the camera now, and whenever the window is resized.
    void UpdateToAspectRatio(const CameraAspectRatioConfig& config);

private:
    void Update();

    QPointer<const CameraAspectRatioConfig> appliedConfig;
    Subscription resizeSubscription;
    OPTIONAL_HOST_PART(WorldObject, offsetHolder) // moves the camera; optional
};

}
