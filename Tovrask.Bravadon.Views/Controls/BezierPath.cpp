#include "Tovrask.Bravadon.Views/Controls/BezierPath.h"

namespace Tovrask::Bravadon::Views
{

QPointF BezierPath::CalculateBezierPoint(size_t curveIndex, double t) const
{
    const auto point = [&](size_t i) { return controlPoints.at(3 * curveIndex + i); };
    const double u = 1 - t;
    return u * u * u * point(0) + 3 * u * u * t * point(1) + 3 * u * t * t * point(2) + t * t * t * point(3);
}

std::vector<QPointF> BezierPath::GetDrawingPoints() const
{
    std::vector<QPointF> points;
    for (size_t curve = 0; 3 * curve + 3 < controlPoints.size(); ++curve)
    {
        for (int i = curve == 0 ? 0 : 1; i <= SegmentsPerCurve; ++i)
            points.push_back(CalculateBezierPoint(curve, static_cast<double>(i) / SegmentsPerCurve));
    }
    return points;
}

}
