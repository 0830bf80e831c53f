#pragma once

#include "Base/Event.h"
#include "Host.Qt/Scene/SceneObject.h"

namespace Tovrask::Bravadon::Views
{

// Distinguishes single clicks from double clicks. A single click is reported when it is too late for a second one.
class DoubleClickDetectorComponent : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(double minimumDoubleClickTime MEMBER minimumDoubleClickTime) // in seconds, between the two clicks
    Q_PROPERTY(double maximumDoubleClickTime MEMBER maximumDoubleClickTime)

public:
    using SceneObject::SceneObject;

    Event<> OnSingleClick;
    Event<> OnDoubleClick;

    void HandleClick(); // Ignored while the detector is switched off.
    void SetDoubleClickMaximumDelay(double seconds) { maximumDoubleClickTime = seconds; } // 0: only single clicks

protected:
    void OnDisabled() override;

private:
    bool IsDoubleClick() const; // for a click at this moment
    void WaitForSecondClick();

    double minimumDoubleClickTime = 0;
    double maximumDoubleClickTime = 0.4;
    std::optional<double> lastSingleClickTime; // in game time; empty before the first click and after a double click
    Subscription waitSubscription;
};

}
