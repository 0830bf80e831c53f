#pragma once

#include "Host.Qt/Scene/Lift.h"

namespace Tovrask::Bravadon::Views
{

// Lifts one part of a screen above the layers of the tutorial that dim the screen and block touches.
class TutorialCanvasComponent
{
public:
    static constexpr int DefaultSortOrder = 21;

    void BringInFront(Host::SceneObject& element, int sortOrder = DefaultSortOrder)
    {
        if (liftedElement.Get() == &element)
            return lift->SetSortingOrder(sortOrder); // The element is already in front.

        lift.emplace(element, sortOrder); // An element that was lifted before goes back to its place.
        liftedElement = &element;
    }

    void SendToBack()
    {
        lift.reset();
        liftedElement = {};
    }

    bool InFront() const { return static_cast<bool>(liftedElement); }

private:
    Host::ScenePointer<Host::SceneObject> liftedElement;
    std::optional<Host::Lift> lift;
};

}
