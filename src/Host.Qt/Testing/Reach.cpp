#include "Host.Qt/Testing/Reach.h"

#include "Host.Qt/Input/PointerArea.h"

#include <QtQuick/QQuickItem>

namespace Host::Testing
{

namespace
{

// Returns whether the item reacts to a finger. Qt's text items do not count: they accept the mouse only because of
// their links, and pass on all other presses.
bool FeelsFingers(const QQuickItem& item)
{
    return (item.acceptTouchEvents() || item.acceptedMouseButtons() != Qt::NoButton) && !item.inherits("QQuickText");
}

}

// The right and lower edges are left out. Their points are outside the window, and items that cover the whole window
// may end slightly before them.
Reach::Reach(QQuickItem& root) { Add(root, RectangleOf(root).adjusted(0, 0, -1, -1)); }

QQuickItem* Reach::TargetAt(QPointF point) const
{
    for (const Target& target : targets)
    {
        if (target.rectangle.contains(point) && target.item->contains(target.item->mapFromScene(point)))
            return target.item;
    }
    return nullptr;
}

std::optional<QPoint> Reach::TryFindPoint(const QQuickItem& item) const
{
    constexpr double Shares[] = {0.5, 0.3, 0.7, 0.1, 0.9};
    const QRectF rectangle = RectangleOf(item);
    for (const double down : Shares)
    {
        for (const double across : Shares)
        {
            const QPoint point =
                (rectangle.topLeft() + QPointF(across * rectangle.width(), down * rectangle.height())).toPoint();
            const QQuickItem* target = TargetAt(point);
            if (target && (target == &item || item.isAncestorOf(target)))
                return point;
        }
    }
    return std::nullopt;
}

double Reach::SecondsOfThought(QPointF point) const
{
    const auto* area = qobject_cast<PointerArea*>(TargetAt(point));
    return area && area->IsCostly() ? area->Sight() + 0.1 : 0;
}

// Adds the items in the order in which Qt offers them a touch. Children come before their parent, unless they lie
// behind it.
void Reach::Add(QQuickItem& item, QRectF sight)
{
    if (!item.isVisible() || !item.isEnabled())
        return;
    if (item.clip())
        sight &= RectangleOf(item);

    QList<QQuickItem*> children = item.childItems();
    std::ranges::stable_sort(children, {}, &QQuickItem::z);
    auto child = children.rbegin();
    for (; child != children.rend() && (*child)->z() >= 0; ++child)
        Add(**child, sight);
    if (FeelsFingers(item) && sight.intersects(RectangleOf(item)))
        targets.push_back({&item, sight & RectangleOf(item)});
    for (; child != children.rend(); ++child)
        Add(**child, sight);
}

QRectF RectangleOf(const QQuickItem& item) { return item.mapRectToScene({{}, item.size()}); }

}
