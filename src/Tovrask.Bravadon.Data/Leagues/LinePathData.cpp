#include "Tovrask.Bravadon.Data/Leagues/LinePathData.h"

#include "Tovrask.Bravadon.Config/Leagues/LeagueViewConfig.h"
#include "Tovrask.Bravadon.Data/Leagues/BezierPath.h"

#include <algorithm>
#include <cmath>

namespace Tovrask::Bravadon::Data
{

using Host::Vector2;

namespace
{

constexpr int SegmentsPerCurve = 12;

Vector2 ToPoint(BackendConfigs::Vector2 point) { return {point.x, point.y}; }

// Returns the points of the curve that leads from `start` to the module's position. Both ends are included.
std::vector<Vector2> DrawCurve(Vector2 start, const Config::LeaguePathModule& module)
{
    const Vector2 end = ToPoint(module.position);
    std::vector<Vector2> controls = {start};
    for (const BackendConfigs::Vector2 offset : module.offsetPoints)
        controls.push_back({end.x + offset.x, end.y + offset.y});
    controls.push_back(end);

    BezierPath curve;
    curve.SegmentsPerCurve = SegmentsPerCurve;
    curve.SetControlPoints(std::move(controls));
    return curve.GetDrawingPoints();
}

Vector2 Between(Vector2 from, Vector2 to, float share)
{
    return {std::lerp(from.x, to.x, share), std::lerp(from.y, to.y, share)};
}

}

LinePathData::LinePathData(const Config::LeaguePath& path) : leagueCenterPoint(ToPoint(path.leagueCenterPoint))
{
    for (const Config::LeaguePathModule& module : path.modules)
    {
        const bool isCurve = !points.empty() && !module.offsetPoints.empty();
        if (isCurve)
        {
            const std::vector<Vector2> curve = DrawCurve(points.back(), module);
            for (size_t i = 1; i + 1 < curve.size(); i++) // The ends are added separately.
                Add(curve[i]);
        }
        Add(ToPoint(module.position));
    }
}

Vector2 LinePathData::GetPositionOnLineByNormalizedDistance(float normalizedDistance) const
{
    if (points.size() < 2) // There is no line.
        return {};

    const float distance = std::clamp(normalizedDistance, 0.f, 1.f) * TotalLineDistance();
    const auto next = static_cast<size_t>(std::ranges::lower_bound(distances, distance) - distances.begin());
    if (next == 0)
        return points.front();

    const float share = (distance - distances[next - 1]) / (distances[next] - distances[next - 1]);
    return Between(points[next - 1], points[next], share);
}

void LinePathData::Add(Vector2 point)
{
    const Vector2 last = points.empty() ? point : points.back();
    distances.push_back(TotalLineDistance() + std::hypot(point.x - last.x, point.y - last.y));
    points.push_back(point);
}

}
