#pragma once

#include "Host/Scene/Geometry.h"

namespace Host
{

// The movement of a finger since it touched the screen. Both points are screen points.
struct PointerDrag
{
    Vector2 pressedAt;
    Vector2 point;
    int finger = 0; // the finger's id, because other fingers may drag something, too
};

// Implemented by scene objects that take over fingers from the areas below them, for example to scroll a list or to
// pull out a card. The press on the area is then canceled, so there is no click.
class IDragHandler
{
public:
    virtual ~IDragHandler() = default;

    // Called when a finger presses an area inside this object. Returns true if the press was only meant for this
    // object, for example to stop a gliding list.
    virtual bool HandlePress() { return false; }

    virtual void HandleBeginDrag(const PointerDrag& drag) = 0;
    virtual void HandleDrag(const PointerDrag& drag) = 0;
    virtual void HandleEndDrag(const PointerDrag& drag) = 0; // also called if the system cancels the touch
};

}
