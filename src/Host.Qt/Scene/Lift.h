#pragma once

#include "Base/Event.h"
#include "Host.Qt/Scene/CanvasComponent.h"

#include <QtCore/QPointer>

namespace Host
{

// Draws one part of a screen above other screens for as long as it lives, such as what a tutorial points at. The part
// looks and moves as before, takes touches there, and goes with its screen.
class Lift
{
public:
    Lift(SceneObject& object, int sortingOrder);
    ~Lift(); // It is back in its place.
    Lift(const Lift&) = delete;
    Lift& operator=(const Lift&) = delete;

    void SetSortingOrder(int order);

private:
    void Follow();

    ScenePointer<SceneObject> object;
    QPointer<QQuickItem> home;        // its parent
    QPointer<QQuickItem> placeHolder; // there
    QPointF placeHolderPosition;
    ScenePointer<CanvasComponent> layer;
    Base::Subscription frames;
};

}
