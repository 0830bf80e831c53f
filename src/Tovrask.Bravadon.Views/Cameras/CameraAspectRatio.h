#pragma once

#include "Base/Event.h"
#include "Host.Qt/Scene/Parts.h"
#include "Host.Qt/World/Camera.h"
#include "Host/Curve.h"

#include <QtCore/QPointer>
#include <QtCore/QSize>

namespace Tovrask::Bravadon::Views
{

// How a camera shows a place on screens of any shape.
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
    // All curves are over the scale.
    QSizeF ReferenceAspectRatio{0, 0};                  // the screen it was made for
    float ReferenceFieldOfView = 1;                     // on that screen, in degrees
    bool MatchWidth = false;                            // See GetAspectRatioScale.
    bool AdaptFov = false;                              // The field of view follows the screen's shape.
    Host::Curve Amount{{{0.5f, 1}, {1, 1}, {1.5f, 1}}}; // how much it follows
    Host::Curve CameraYOffsetCurve{{{0.5f, 0}, {1, 0}, {1.5f, 1}}};
    Host::Curve CameraZOffsetCurve{{{0.5f, 1}, {1, 1}, {1.5f, 1}}};
    QVector3D Position;
    QVector3D Rotation;                   // degrees
    bool ClampScale = false;              // Never less than 1.
    bool UsePositionOffsetCurves = false; // Else the camera stays where it is.
};

// How much narrower than the reference the screen is; without `matchWidth` how much wider.
float GetAspectRatioScale(Host::Vector2 aspectRatioReference, bool matchWidth);

// Part of a camera: Camera { CameraAspectRatio { id: fitter } }
class CameraAspectRatio : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    void UpdateToAspectRatio(const CameraAspectRatioConfig& config); // now, and whenever the window changes its shape

private:
    void Update();

    QPointer<const CameraAspectRatioConfig> shown;
    Subscription resized;
    OPTIONAL_HOST_PART(WorldObject, offsetHolder) // moves the camera; optional
};

}
