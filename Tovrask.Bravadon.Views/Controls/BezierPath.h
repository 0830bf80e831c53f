#pragma once

#include <QtCore/QPointF>

#include <vector>

namespace Tovrask::Bravadon::Views
{

// A chain of cubic curves. Each has four control points and begins at the last one of the curve before it.
class BezierPath
{
public:
    int SegmentsPerCurve = 10;

    void SetControlPoints(std::vector<QPointF> points) { controlPoints = std::move(points); }
    QPointF CalculateBezierPoint(size_t curveIndex, double t) const;
    std::vector<QPointF> GetDrawingPoints() const; // Points that make no whole curve are left out.

private:
    std::vector<QPointF> controlPoints;
};

}
