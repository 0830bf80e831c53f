#pragma once

#include "Host.Qt/Images/Textures.h"

#include <QtGui/QImage>
#include <QtQuick/QSGImageNode>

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

// Draws one picture, and what joins it, in the same place: below a plain node Qt's software renderer would forget that.
// Qt looks at a picture as soon as it joins others, so Show comes first.
class PictureNode : public QSGOpacityNode
{
public:
    explicit PictureNode(QQuickWindow& window);

    void Show(const QImage& image, const QRectF& place, const QRectF& part); // of the image, in its pixels
    void Show(const QImage& image, const QRectF& place) { Show(image, place, image.rect()); }

private:
    QQuickWindow& window;
    QSGImageNode& picture;
    Texture texture;
};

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
