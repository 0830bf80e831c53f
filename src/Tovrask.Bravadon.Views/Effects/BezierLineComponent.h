#pragma once

#include "Host.Qt/World/WorldLine.h"
#include "Host/Curve.h"

namespace Tovrask::Bravadon::Views
{

// An arc between two objects in the world, for example between two linked champions or along a jump.
class BezierLineComponent : public Host::WorldLine
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int segmentsAmount MEMBER segmentsAmount)
    // The curve gives the arc's height for each point between the start (0) and the end (1).
    Q_PROPERTY(Host::Curve bezierLineProfile MEMBER bezierLineProfile)
    Q_PROPERTY(float heightMultiplier MEMBER heightMultiplier) // in tiles

    Q_PROPERTY(float heightShift MEMBER heightShift) // raises the start of the line
public:
    using WorldLine::WorldLine;

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    void SetPositionOfBezierCurve();

    int segmentsAmount = 12;
    Host::Curve bezierLineProfile;
    float heightMultiplier = 1;
    float heightShift = 0;
    Subscription updateSubscription;
};

}
