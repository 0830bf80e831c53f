#pragma once

#include "Host/Scene/Geometry.h"

#include <vector>

namespace Tovrask::Bravadon::Data
{

// A chain of cubic curves with four control points each. A curve begins at the last point of the previous one.
class BezierPath
{
public:
    int SegmentsPerCurve = 10;

    void SetControlPoints(std::vector<Host::Vector2> points) { controlPoints = std::move(points); }
    Host::Vector2 CalculateBezierPoint(size_t curveIndex, float t) const;
    // Ignores control points at the end that do not complete a curve.
    std::vector<Host::Vector2> GetDrawingPoints() const;

private:
    std::vector<Host::Vector2> controlPoints;
};

}
