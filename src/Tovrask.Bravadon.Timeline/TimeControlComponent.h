#pragma once

#include "Base/Event.h"
#include "Host.Qt/Scene/SceneObject.h"
#include "Host.Qt/Timelines/ITimeControl.h"

namespace Tovrask::Bravadon::Timeline
{

// Raises events when a ControlClip starts, moves on or stops.
class TimeControlComponent : public Host::SceneObject, public Host::ITimeControl
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    Event<double> OnSetTime; // seconds since the clip's start
    Event<> OnStart;
    Event<> OnStop;

    void StartControl() override { OnStart.Raise(); }
    void SetControlTime(double seconds, double) override { OnSetTime.Raise(seconds); }
    void StopControl() override { OnStop.Raise(); }
};

}
