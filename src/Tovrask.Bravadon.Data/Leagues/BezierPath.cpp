#include "Tovrask.Bravadon.Data/Leagues/BezierPath.h"

namespace Tovrask::Bravadon::Data
{

Host::Vector2 BezierPath::CalculateBezierPoint(size_t curveIndex, float t) const
{
    // Each curve has four control points. Its last point is also the first point of the next curve.
    const auto point = [&](size_t i) { return controlPoints.at(3 * curveIndex + i); };
    const float u = 1 - t;
    return point(0) * (u * u * u) + point(1) * (3 * u * u * t) + point(2) * (3 * u * t * t) + point(3) * (t * t * t);
}

std::vector<Host::Vector2> BezierPath::GetDrawingPoints() const
{
    std::vector<Host::Vector2> points;
    // Each curve has four control points. Its last point is also the first point of the next curve.
    for (size_t curve = 0; 3 * curve + 3 < controlPoints.size(); ++curve)
    {
        const int first = curve == 0 ? 0 : 1; // The start of a later curve is already in the list.
        for (int i = first; i <= SegmentsPerCurve; ++i)
            points.push_back(CalculateBezierPoint(curve, static_cast<float>(i) / SegmentsPerCurve));
    }
    return points;
}

}
