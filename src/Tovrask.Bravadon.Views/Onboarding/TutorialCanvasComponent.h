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
        if (lifted.Get() == &element)
            return lift->SetSortingOrder(sortOrder);

        lift.emplace(element, sortOrder);
        lifted = &element;
    }

    void SendToBack()
    {
        lift.reset();
        lifted = {};
    }

    bool InFront() const { return static_cast<bool>(lifted); }

private:
    Host::ScenePointer<Host::SceneObject> lifted;
    std::optional<Host::Lift> lift;
};

}
