#pragma once

#include "Host/Scene/IScreen.h"

#include <QtCore/QPointF>

class QQuickItem;
class QRectF;

namespace Host
{

class Stage;

// Converts Qt's points, whose y grows downwards, into screen points and back. No other code does this.
class Screen final : public IScreen
{
public:
    explicit Screen(const Stage& stage) : stage(stage) {}

    Vector2 Size() const override;
    Rectangle RectangleOf(const ISceneObject& object) const override;

    Rectangle SafeArea() const; // the part without cut-outs

    Vector2 PointOf(const QQuickItem& item, QPointF pointInItem) const;
    Vector2 CenterOf(const QQuickItem& item) const;
    QPointF PointIn(const QQuickItem& item, Vector2 screenPoint) const;

    Vector2 FromWindow(QPointF point) const;
    QPointF ToWindow(Vector2 screenPoint) const;

private:
    Rectangle RectangleFromWindow(const QRectF& inWindow) const;

    const Stage& stage;
};

}
