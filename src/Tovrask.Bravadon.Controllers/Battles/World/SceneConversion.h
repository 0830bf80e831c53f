#pragma once

#include "Host/Scene/Geometry.h"
#include "Tovrask.FixedPoint/FixVec.h"

namespace Tovrask::Bravadon::Controllers
{

// The battle's plane is the ground of the world.
inline Host::Vector3 ToScene(FixedPoint::FixVec2 vector)
{
    return {vector.X.AsFloatUnsafe(), 0, vector.Y.AsFloatUnsafe()};
}

}
