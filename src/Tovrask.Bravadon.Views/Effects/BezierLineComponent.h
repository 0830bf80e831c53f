#pragma once

#include "Host.Qt/World/WorldLine.h"
#include "Host/Curve.h"

namespace Tovrask::Bravadon::Views
{

// An arch between two things in the world: a bond between champions, the way of a jump.
class BezierLineComponent : public Host::WorldLine
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int segmentsAmount MEMBER segmentsAmount)
    Q_PROPERTY(Host::Curve bezierLineProfile MEMBER bezierLineProfile) // its height by the share of the way
    Q_PROPERTY(float heightMultiplier MEMBER heightMultiplier)         // in tiles

    Q_PROPERTY(float heightShift MEMBER heightShift) // lifts its start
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
    Subscription moves;
};

}
