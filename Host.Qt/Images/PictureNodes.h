#pragma once

#include <QtGui/QImage>
#include <QtQuick/QSGNode>

class QQuickWindow;

namespace Host
{

// An item's node of the last frame when it is of this class, else a new one in its place.
template<class Node, class Make>
Node& Reuse(QSGNode* old, Make make)
{
    if (auto* reused = dynamic_cast<Node*>(old))
        return *reused;

    delete old;
    return *make();
}

// A picture whose corners keep their size while the rest is stretched.
struct NineSlice
{
    QImage image;
    double pixelsPerUnit; // of the image
    QSizeF corner;        // in units
    QRectF place;
};

QSGNode* PaintNineSlice(QSGNode* old, QQuickWindow& window, const NineSlice& picture);

}
