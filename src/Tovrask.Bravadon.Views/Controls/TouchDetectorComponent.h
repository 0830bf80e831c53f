#pragma once

#include "Base/Event.h"
#include "Host.Qt/Scene/SceneObject.h"

namespace Tovrask::Bravadon::Views
{

// While this component is active, it detects touches anywhere on the screen. Other items still receive these touches.
class TouchDetectorComponent : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    Event<Host::Vector2> OnTouchBeganDetected; // with the screen point
    Event<Host::Vector2> OnTouchEndedDetected; // with the screen point

    void ForceTouchBegan(Host::Vector2 point) { OnTouchBeganDetected.Raise(point); }
    void ForceTouchEnd(Host::Vector2 point) { OnTouchEndedDetected.Raise(point); }

protected:
    void OnEnabled() override;
    void OnDisabled() override { touches.clear(); }

private:
    Subscriptions touches;
};

}
