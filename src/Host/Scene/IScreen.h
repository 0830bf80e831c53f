#pragma once

#include "Host/Scene/Geometry.h"

namespace Host
{

class ISceneObject;

// What the player looks at, in screen points: pixels, with y upwards and the origin in the lower left corner.
class IScreen
{
public:
    virtual ~IScreen() = default;

    virtual Vector2 Size() const = 0;
    virtual Rectangle RectangleOf(const ISceneObject& object) const = 0; // the upright one around it
};

}
