#pragma once

#include "Host/Scene/Geometry.h"

#include <vector>

namespace Tovrask::Bravadon::Data
{

// A chain of cubic curves. Each has four control points and begins at the last one of the curve before it.
class BezierPath
{
public:
    int SegmentsPerCurve = 10;

    void SetControlPoints(std::vector<Host::Vector2> points) { controlPoints = std::move(points); }
    Host::Vector2 CalculateBezierPoint(size_t curveIndex, float t) const;
    std::vector<Host::Vector2> GetDrawingPoints() const; // Points that make no whole curve are left out.

private:
    std::vector<Host::Vector2> controlPoints;
};

}
