#pragma once

#include "Host/Scene/Geometry.h"

#include <vector>

namespace Tovrask::Bravadon::Config
{
struct LeaguePath;
}

namespace Tovrask::Bravadon::Data
{

// The path through a league on the map, made of short straight lines.
class LinePathData
{
public:
    LinePathData() = default;
    explicit LinePathData(const Config::LeaguePath& path);

    Host::Vector2 LeagueCenterPoint() const { return leagueCenterPoint; }
    float TotalLineDistance() const { return distances.empty() ? 0 : distances.back(); }
    Host::Vector2 GetPositionOnLineByNormalizedDistance(float normalizedDistance) const; // 0 is the start, 1 the end.

private:
    void Add(Host::Vector2 point);

    Host::Vector2 leagueCenterPoint;
    std::vector<Host::Vector2> points;
    std::vector<float> distances; // from the start to each point
};

}
