#pragma once

#include <QtCore/QPointer>
#include <QtQuick/QQuickItem>

#include <optional>

namespace Tovrask::Bravadon::Views
{

// Either the center of an item, which may move, or a fixed point of the stage.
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
