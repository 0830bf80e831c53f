#pragma once

#include <QtCore/QRectF>

#include <optional>
#include <vector>

class QQuickItem;

namespace Host::Testing
{

// What a finger can reach on the stage at this moment. All points are points of the window.
class Reach
{
public:
    struct Target
    {
        QQuickItem* item; // It feels fingers.
        QRectF rectangle; // around the part of it that is in sight, covered or not
    };

    explicit Reach(QQuickItem& root);

    const std::vector<Target>& Targets() const { return targets; } // the uppermost first

    QQuickItem* TargetAt(QPointF point) const; // Null when nothing feels a finger there.

    // Where a finger meets the item or one below it: its centre, if that is free.
    std::optional<QPoint> TryFindPoint(const QQuickItem& item) const;

    // How long people look before they tap there. A press on what is costly does not count sooner.
    double SecondsOfThought(QPointF point) const;

private:
    void Add(QQuickItem& item, QRectF sight);

    std::vector<Target> targets;
};

QRectF RectangleOf(const QQuickItem& item);

}
