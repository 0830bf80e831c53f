#pragma once

#include "Host/Scene/Geometry.h"

namespace Host
{

// A finger that has moved away from where it was pressed. Screen points.
struct PointerDrag
{
    Vector2 pressedAt;
    Vector2 point;
    int finger = 0; // Others may drag something meanwhile.
};

// Implemented by scene objects that take over fingers from the areas below them: a list scrolls, a card is pulled out.
// What was pressed is let go without a click.
class IDragHandler
{
public:
    virtual ~IDragHandler() = default;

    // A finger comes down on it. True when that was meant for it alone, as on a list that glides.
    virtual bool HandlePress() { return false; }

    virtual void HandleBeginDrag(const PointerDrag& drag) = 0;
    virtual void HandleDrag(const PointerDrag& drag) = 0;
    virtual void HandleEndDrag(const PointerDrag& drag) = 0; // The finger is lifted, or taken away.
};

}
