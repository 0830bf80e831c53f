#pragma once

#include <QtCore/QPointer>
#include <QtQuick/QQuickItem>

#include <optional>

namespace Tovrask::Bravadon::Views
{

// The middle of an item, wherever that goes, or a fixed point of the stage.
class TutorialHandPoint
{
public:
    TutorialHandPoint() = default;
    TutorialHandPoint(const QQuickItem* item, QPointF offset = {}) : transformHolder(item), offset(offset) {}
    TutorialHandPoint(QPointF position) : position(position) {}

    std::optional<QPointF> Position() const; // None when the item has gone.

private:
    QPointer<const QQuickItem> transformHolder;
    std::optional<QPointF> position;
    QPointF offset;
};

QPointF CenterOnStage(const QQuickItem& item);

}
