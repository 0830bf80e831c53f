#pragma once

#include "Host.Qt/Scene/SceneObject.h"
#include "Host/Curve.h"

namespace Tovrask::Bravadon::Views
{

// Scales what lies in it by the shape that the screen has when it is created. See GetAspectRatioScale.
class AspectRatioScaleComponent : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(float scaleMultiplier MEMBER scaleMultiplier)
    Q_PROPERTY(QSizeF aspectRatioReference MEMBER aspectRatioReference)
    Q_PROPERTY(bool matchWidth MEMBER matchWidth)
    Q_PROPERTY(float scaleRatio MEMBER scaleRatio) // how much the shape counts, from 0 to 1
    Q_PROPERTY(bool clampScale MEMBER clampScale)  // The shape never enlarges it.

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

// Scales what lies in it by a curve over the shape of the device's safe area, whenever its own size changes.
class DynamicAspectRatioFitterComponent : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Host::Curve aspectRatioCurve MEMBER aspectRatioCurve)
    Q_PROPERTY(Orientation orientation MEMBER orientation)

public:
    enum Orientation
    {
        Portrait, // The shape is the width by the height.
        Landscape // The shape is the height by the width.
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
