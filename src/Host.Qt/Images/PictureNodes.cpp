#include "Host.Qt/Images/PictureNodes.h"

#include <QtGui/QPainter>
#include <QtGui/QVector4D>
#include <QtQuick/QSGNinePatchNode>
#include <QtQuick/QSGTextureMaterial>

#include <array>

namespace Host
{

namespace
{

// A node that can share its texture with others. With Qt's own node, every button would upload its picture to the
// graphics card again.
struct SharingNode : QSGGeometryNode
{
    SharingNode() : geometry(QSGGeometry::defaultAttributes_TexturedPoint2D(), /*vertexCount=*/0)
    {
        geometry.setDrawingMode(QSGGeometry::DrawTriangleStrip);
        material.setFiltering(QSGTexture::Linear);
        setGeometry(&geometry);
        setMaterial(&material);
    }

    QSGGeometry geometry;
    QSGTextureMaterial material;
    Texture texture;
};

QSGNode* PaintWithGraphicsCard(QSGNode* old, QQuickWindow& window, const NineSlice& picture)
{
    auto& node = Reuse<SharingNode>(old, [] { return new SharingNode; });
    node.texture = TextureOf(window, picture.image);
    node.material.setTexture(node.texture.get());

    const auto width = static_cast<float>(picture.corner.width());
    const auto height = static_cast<float>(picture.corner.height());
    const QVector4D edges(width, height, width, height); // left, top, right, bottom
    QSGNinePatchNode::rebuildGeometry(node.texture.get(), &node.geometry, edges, picture.place, picture.pixelsPerUnit);
    node.markDirty(QSGNode::DirtyGeometry | QSGNode::DirtyMaterial);
    return &node;
}

// Returns where the three slices of a side begin, and where the last one ends. The middle slice has at least one pixel.
std::array<int, 4> SliceEdges(int side, double corner)
{
    const int end = std::min(qRound(corner), (side - 1) / 2);
    return {0, end, side - end, side};
}

// Returns one of the nine slices of a picture. Column and row are 0, 1 or 2.
QRect SliceOf(QSize whole, QSizeF corner, size_t column, size_t row)
{
    const std::array<int, 4> x = SliceEdges(whole.width(), corner.width());
    const std::array<int, 4> y = SliceEdges(whole.height(), corner.height());
    return QRect(x[column], y[row], x[column + 1] - x[column], y[row + 1] - y[row]);
}

// Puts the slices at whole pixels. Qt's own node leaves a gap if two slices meet inside a pixel.
QImage Stretched(const NineSlice& picture)
{
    const QSizeF corner = picture.corner * picture.pixelsPerUnit; // in pixels
    const QSize size = (picture.place.size() * picture.pixelsPerUnit).toSize().expandedTo({1, 1});
    QImage stretched(size, QImage::Format_ARGB32_Premultiplied);
    stretched.fill(Qt::transparent);
    QPainter painter(&stretched);
    for (size_t column = 0; column < 3; column++)
    {
        for (size_t row = 0; row < 3; row++)
        {
            const QRect target = SliceOf(size, corner, column, row);
            const QRect source = SliceOf(picture.image.size(), corner, column, row);
            painter.drawImage(target, picture.image, source);
        }
    }
    return stretched;
}

QSGNode* PaintInSoftware(QSGNode* old, QQuickWindow& window, const NineSlice& picture)
{
    auto& node = Reuse<PictureNode>(old, [&] { return new PictureNode(window); });
    node.Show(Stretched(picture), picture.place);
    return &node;
}

}

PictureNode::PictureNode(QQuickWindow& window) : window(window), picture(*window.createImageNode())
{
    picture.setFiltering(QSGTexture::Linear);
    appendChildNode(&picture);
}

void PictureNode::Show(const QImage& image, const QRectF& place, const QRectF& part)
{
    const Texture previous = std::move(texture); // not destroyed until the node has the new texture
    texture = TextureOf(window, image);
    picture.setTexture(texture.get());
    picture.setRect(place);
    picture.setSourceRect(part);
}

QSGNode* PaintNineSlice(QSGNode* old, QQuickWindow& window, const NineSlice& picture)
{
    const bool isSoftware = window.rendererInterface()->graphicsApi() == QSGRendererInterface::Software;
    return isSoftware ? PaintInSoftware(old, window, picture) : PaintWithGraphicsCard(old, window, picture);
}

}
