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
    const auto seen = [&](const Vector3& point) { return camera->WorldToScreen(point); };
    const auto place = [&](const Camera::ScreenPoint& point) { return stage.Screen().PointIn(*this, point.point); };
    // The sprites are drawn in the units of this item, which may be scaled on the stage.
    const double ownScale = std::sqrt(std::abs(itemTransform(&stage.Root(), nullptr).determinant()));

    for (size_t i = 1; i < points.size(); ++i)
    {
        const Camera::ScreenPoint from = seen(points[i - 1]);
        const QPointF start = place(from);
        const QPointF way = place(seen(points[i])) - start;
        const double unitOnStage = from.pixelsPerTile / stage.PixelsPerUnit() / WorldObject::UnitsPerTile;
        sprites.push_back({.center = start + way / 2,
            .width = static_cast<float>(std::hypot(way.x(), way.y())),
            .height = static_cast<float>(thickness * unitOnStage / ownScale),
            .rotation = static_cast<float>(qRadiansToDegrees(std::atan2(way.y(), way.x()))),
            .tint = color});
    }
    EndSprites();
}

}
