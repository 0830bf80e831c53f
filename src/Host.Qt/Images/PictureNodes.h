#pragma once

#include "Host.Qt/Images/Textures.h"

#include <QtGui/QImage>
#include <QtQuick/QSGImageNode>

namespace Host
{

// Returns the item's node of the last frame if it has this class. Otherwise, replaces it by a new one.
template<class Node, class Make>
Node& Reuse(QSGNode* old, Make make)
{
    if (auto* reused = dynamic_cast<Node*>(old))
        return *reused;

    delete old;
    return *make();
}

// Draws a picture. Nodes that are added to this node are drawn at the same position. If their parent were a plain node,
// Qt's software renderer would forget the position. Call Show before you add this node to another one, because Qt reads
// the picture as soon as the node is added.
class PictureNode : public QSGOpacityNode
{
public:
    explicit PictureNode(QQuickWindow& window);

    void Show(const QImage& image, const QRectF& place, const QRectF& part); // `part` is in pixels of the image.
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
    double pixelsPerUnit; // resolution of the image
    QSizeF corner;        // in units
    QRectF place;
};

QSGNode* PaintNineSlice(QSGNode* old, QQuickWindow& window, const NineSlice& picture);

}
