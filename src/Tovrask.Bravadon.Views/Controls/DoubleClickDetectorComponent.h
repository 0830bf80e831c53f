#pragma once

#include "Base/Event.h"
#include "Host.Qt/Scene/SceneObject.h"

namespace Tovrask::Bravadon::Views
{

// Tells one click from two. A single one is reported when no second one can follow any more.
class DoubleClickDetectorComponent : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(double minimumDoubleClickTime MEMBER minimumDoubleClickTime) // seconds between the two
    Q_PROPERTY(double maximumDoubleClickTime MEMBER maximumDoubleClickTime)

public:
    using SceneObject::SceneObject;

    Event<> OnSingleClick;
    Event<> OnDoubleClick;

    void HandleClick(); // Ignored while the detector is switched off.
    void SetDoubleClickMaximumDelay(double seconds) { maximumDoubleClickTime = seconds; } // 0: all are single

protected:
    void OnDisabled() override;

private:
    void WaitForSecondClick();

    double minimumDoubleClickTime = 0;
    double maximumDoubleClickTime = 0.4;
    std::optional<double> lastSingleClickTime; // game time; none: the next click is a first one
    Subscription waiting;
};

}
