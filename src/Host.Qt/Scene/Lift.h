#pragma once

#include "Base/Event.h"
#include "Host.Qt/Scene/CanvasComponent.h"

#include <QtCore/QPointer>

namespace Host
{

// Draws one part of a screen above other screens as long as this object exists. Tutorials use it for the part that they
// point at. The part looks and moves as before and still takes touches. It disappears together with its screen.
class Lift
{
public:
    Lift(SceneObject& object, int sortingOrder);
    ~Lift(); // Puts the object back into its place.
    Lift(const Lift&) = delete;
    Lift& operator=(const Lift&) = delete;

    void SetSortingOrder(int order);

private:
    class Layer;

    void UpdatePlaces();

    ScenePointer<SceneObject> object;
    QPointer<QQuickItem> originalParent;
    QPointer<QQuickItem> placeHolder; // takes the object's place in `originalParent`
    QPointF placeHolderPosition;
    ScenePointer<Layer> layer;
    Base::Subscription frameSubscription;
};

}
