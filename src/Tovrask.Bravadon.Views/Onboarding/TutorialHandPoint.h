#pragma once

#include <QtCore/QPointer>
#include <QtQuick/QQuickItem>

#include <optional>

namespace Tovrask::Bravadon::Views
{

// Either a place relative to an item's center, which may move, or a fixed point in the coordinates of Host::Stage.
class TutorialHandPoint
{
public:
    TutorialHandPoint() = default;
    TutorialHandPoint(const QQuickItem* item, QPointF offset = {}) : transformHolder(item), offset(offset) {}
    TutorialHandPoint(QPointF position) : position(position) {}

    std::optional<QPointF> Position() const; // empty if the item no longer exists

private:
    QPointer<const QQuickItem> transformHolder;
    std::optional<QPointF> position;
    QPointF offset;
};

QPointF CenterOnStage(const QQuickItem& item);

}
