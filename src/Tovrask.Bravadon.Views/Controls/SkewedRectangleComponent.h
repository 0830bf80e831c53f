#pragma once

#include "Host.Qt/Images/ImageComponent.h"

namespace Tovrask::Bravadon::Views
{

// A bar that can slant.
class SkewedRectangleComponent : public Host::ImageComponent
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(qreal skewAngle READ SkewAngle WRITE SetSkewAngle) // degrees; if above 0, the top leans to the right
    // the smallest visible part of the bar if the fill amount is above 0
    Q_PROPERTY(qreal minWidthPercentage MEMBER minWidthPercentage)

public:
    explicit SkewedRectangleComponent(QQuickItem* parent = nullptr);

    double SkewAngle() const { return skewAngle; }
    void SetSkewAngle(double degrees);

    void SetEnabled(bool enableThis);
    void SetFillAmount(double amount);

private:
    class Skew;

    Skew* const skew;
    double skewAngle = 0;
    double minWidthPercentage = 0.05;
    OPTIONAL_HOST_PART(SceneObject, mask) // activated and deactivated together with the bar
};

}
