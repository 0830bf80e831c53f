#pragma once

#include <QtCore/QRectF>

#include <optional>
#include <vector>

class QQuickItem;

namespace Host::Testing
{

// The items that a finger can reach on the stage at this moment. All points are in window coordinates.
class Reach
{
public:
    struct Target
    {
        QQuickItem* item; // accepts touches or mouse presses
        QRectF rectangle; // the item's part that is not clipped; other items may cover it
    };

    explicit Reach(QQuickItem& root);

    const std::vector<Target>& Targets() const { return targets; } // the topmost target first

    QQuickItem* TargetAt(QPointF point) const; // null if no item accepts touches there

    // Returns a point at which a touch reaches the item or one of its descendants. This is the item's centre if nothing
    // covers it.
    std::optional<QPoint> TryFindPoint(const QQuickItem& item) const;

    // Returns how many seconds a player must look at this point before a tap on it counts. This is 0 unless a costly
    // PointerArea is there. A tap on such an area takes something from the player, so the area refuses early presses.
    double SecondsOfThought(QPointF point) const;

private:
    void Add(QQuickItem& item, QRectF sight);

    std::vector<Target> targets;
};

QRectF RectangleOf(const QQuickItem& item);

}
