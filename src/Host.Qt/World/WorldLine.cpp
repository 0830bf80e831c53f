#include "Host.Qt/World/WorldLine.h"

#include "Host.Qt/Scene/Stage.h"
#include "Host.Qt/World/Camera.h"
#include "Host/Platform.h"

#include <cmath>

namespace Host
{

namespace
{

QPointF CenterOf(const QQuickItem& item) { return {item.width() / 2, item.height() / 2}; }

}

void WorldLine::OnEnabled()
{
    // The line is drawn after the camera has placed everything.
    frames = Platform::Current().frames.During(FrameStage::Render).Subscribe(this, &WorldLine::Draw);
}

void WorldLine::Draw()
{
    std::vector<Sprite>& sprites = BeginSprites();
    const Camera* camera = Camera::Current();
    if (!camera || points.size() < 2)
        return EndSprites();
    if (startPoint)
        points.front() = WorldObject::PointOf(*startPoint, CenterOf(*startPoint));
    if (endPoint)
        points.back() = WorldObject::PointOf(*endPoint, CenterOf(*endPoint));

    const Stage& stage = Stage::Current();
    // The sprites are drawn in the units of this item, which may be scaled on the stage.
    const double ownScale = std::sqrt(std::abs(itemTransform(&stage.Root(), nullptr).determinant()));
    for (size_t i = 1; i < points.size(); ++i)
    {
        const Camera::ScreenPoint from = camera->WorldToScreen(points[i - 1]);
        const Camera::ScreenPoint to = camera->WorldToScreen(points[i]);
        const QPointF start = stage.Screen().PointIn(*this, from.point);
        const QPointF direction = stage.Screen().PointIn(*this, to.point) - start;
        // Far objects are smaller. The thickness of each part depends on the distance of its first point.
        const double scaleOnStage = from.pixelsPerTile / stage.PixelsPerUnit() / WorldObject::UnitsPerTile;
        sprites.push_back({.center = start + direction / 2,
            .width = static_cast<float>(std::hypot(direction.x(), direction.y())),
            .height = static_cast<float>(thickness * scaleOnStage / ownScale),
            .rotation = static_cast<float>(qRadiansToDegrees(std::atan2(direction.y(), direction.x()))),
            .tint = color});
    }
    EndSprites();
}

}
