#pragma once

#include "Host.Qt/Scene/SceneObject.h"
#include "Host/Curve.h"

namespace Tovrask::Bravadon::Views
{

// Scales its children to the aspect ratio that the screen has when this object is created. See GetAspectRatioScale.
class AspectRatioScaleComponent : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(float scaleMultiplier MEMBER scaleMultiplier)
    Q_PROPERTY(QSizeF aspectRatioReference MEMBER aspectRatioReference)
    Q_PROPERTY(bool matchWidth MEMBER matchWidth)
    Q_PROPERTY(float scaleRatio MEMBER scaleRatio) // how much the aspect ratio counts, from 0 to 1
    Q_PROPERTY(bool clampScale MEMBER clampScale)  // If true, the aspect ratio never enlarges the children.

public:
    using SceneObject::SceneObject;

    void UpdateAspectRatioScale();

protected:
    void OnCreated() override { UpdateAspectRatioScale(); }

private:
    float scaleMultiplier = 1;
    QSizeF aspectRatioReference{16, 9};
    bool matchWidth = true;
    float scaleRatio = 0;
    bool clampScale = false;
};

// Scales its children depending on the aspect ratio of the device's safe area. A curve defines the scale, which is
// updated whenever the size of this object changes.
class DynamicAspectRatioFitterComponent : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Host::Curve aspectRatioCurve MEMBER aspectRatioCurve)
    Q_PROPERTY(Orientation orientation MEMBER orientation)

public:
    enum Orientation
    {
        Portrait, // The aspect ratio is width / height.
        Landscape // The aspect ratio is height / width.
    };
    Q_ENUM(Orientation)

    using SceneObject::SceneObject;

    float GetAspectRatio() const;
    void UpdateAspectRatio() { setScale(aspectRatioCurve.At(GetAspectRatio())); }

protected:
    void OnEnabled() override { UpdateAspectRatio(); }
    void geometryChange(const QRectF& now, const QRectF& before) override;

private:
    Host::Curve aspectRatioCurve = Host::Curve::Constant(1);
    Orientation orientation = Portrait;
};

}
