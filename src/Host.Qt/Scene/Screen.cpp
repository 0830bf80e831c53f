#include "Host.Qt/Scene/Screen.h"

#include "Base/Errors.h"
#include "Host.Qt/Scene/Stage.h"
#include "Host/Scene/ISceneObject.h"

#include <QtQuick/QQuickItem>
#include <QtQuick/QQuickWindow>

namespace Host
{

Vector2 Screen::Size() const
{
    const QSizeF size = stage.Root().size() * stage.PixelsPerUnit();
    return {static_cast<float>(size.width()), static_cast<float>(size.height())};
}

Rectangle Screen::RectangleOf(const ISceneObject& object) const
{
    const QQuickItem& item = Base::Need(dynamic_cast<const QQuickItem*>(&object));
    return RectangleFromWindow(item.mapRectToScene({QPointF(), item.size()}));
}

Rectangle Screen::SafeArea() const
{
    const QRectF uncovered = QRect({}, stage.Window().size()) - stage.Cutouts();
    return RectangleFromWindow(uncovered & stage.Root().mapRectToScene(stage.Root().boundingRect()));
}

Vector2 Screen::PointOf(const QQuickItem& item, QPointF pointInItem) const
{
    return FromWindow(item.mapToScene(pointInItem));
}

Vector2 Screen::CenterOf(const QQuickItem& item) const { return PointOf(item, {item.width() / 2, item.height() / 2}); }

QPointF Screen::PointIn(const QQuickItem& item, Vector2 screenPoint) const
{
    return item.mapFromScene(ToWindow(screenPoint));
}

Vector2 Screen::FromWindow(QPointF point) const
{
    const QPointF units = stage.Root().mapFromScene(point);
    const double pixels = stage.PixelsPerUnit();
    // Screen points count y from the bottom, but Qt counts y from the top.
    return {static_cast<float>(units.x() * pixels), static_cast<float>((stage.Root().height() - units.y()) * pixels)};
}

QPointF Screen::ToWindow(Vector2 screenPoint) const
{
    const double pixels = stage.PixelsPerUnit();
    return stage.Root().mapToScene({screenPoint.x / pixels, stage.Root().height() - screenPoint.y / pixels});
}

Rectangle Screen::RectangleFromWindow(const QRectF& inWindow) const
{
    const Vector2 lower = FromWindow(inWindow.bottomLeft());
    const Vector2 upper = FromWindow(inWindow.topRight());
    return {lower.x, lower.y, upper.x - lower.x, upper.y - lower.y};
}

}
