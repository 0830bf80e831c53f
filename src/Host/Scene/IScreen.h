#pragma once

#include "Host/Scene/Geometry.h"

namespace Host
{

class ISceneObject;

// The screen, measured in screen points. These are pixels, with y upwards and the origin in the lower left corner.
class IScreen
{
public:
    virtual ~IScreen() = default;

    virtual Vector2 Size() const = 0;
    virtual Rectangle RectangleOf(const ISceneObject& object) const = 0; // the axis-aligned rectangle around the object
};

}
