#pragma once

#include "Host.Qt/Scene/Stage.h"

namespace Tovrask::Bravadon::Views
{

// Returns how many of the item's four corners are on the screen. A corner exactly on the left or lower edge counts. A
// corner exactly on the right or upper edge does not.
inline int CountCornersOnScreen(const QQuickItem& item)
{
    const QQuickItem& screen = Host::Stage::Current().Root();
    const auto isOnScreen = [&](QPointF corner)
    {
        const QPointF point = item.mapToItem(&screen, corner);
        return point.x() >= 0 && point.x() < screen.width() && point.y() > 0 && point.y() <= screen.height();
    };
    const QRectF box = item.boundingRect();
    return isOnScreen(box.topLeft()) + isOnScreen(box.topRight()) + isOnScreen(box.bottomLeft()) +
           isOnScreen(box.bottomRight());
}

inline bool IsOnScreen(const QQuickItem& item) { return CountCornersOnScreen(item) > 0; }

}
