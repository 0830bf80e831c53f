#pragma once

#include <QtGui/QMatrix4x4>
#include <QtQuick/QQuickItem>

namespace Host
{

// A transform from an item's own units to its place on the screen. It does not use the item's own x, y, scale and
// rotation, so timelines can change them.
class ItemPlacement : public QQuickTransform
{
public:
    explicit ItemPlacement(QQuickItem& item) : QQuickTransform(&item) {}

    void applyTo(QMatrix4x4* whole) const override { *whole *= matrix; }

    void Set(const QMatrix4x4& newMatrix)
    {
        if (matrix == newMatrix)
            return;

        matrix = newMatrix;
        update();
    }

private:
    QMatrix4x4 matrix;
};

}
