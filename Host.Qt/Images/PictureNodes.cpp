#include "Host.Qt/Images/PictureNodes.h"

#include <QtGui/QVector4D>
#include <QtQuick/QSGNinePatchNode>
#include <QtQuick/QSGTextureMaterial>

namespace Host
{

namespace
{

// Qt's own node wants a texture for itself, so that every button would send its picture to the graphics card.
struct SharingNode : QSGGeometryNode
{
    SharingNode() : geometry(QSGGeometry::defaultAttributes_TexturedPoint2D(), 0)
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

struct SoftwareNode : QSGNode
{
    explicit SoftwareNode(QSGNinePatchNode* slices) : slices(slices) { appendChildNode(slices); }

    QSGNinePatchNode* const slices;
    qint64 imageKey = 0;
};

QSGNode* PaintWithGraphicsCard(QSGNode* old, QQuickWindow& window, const NineSlice& picture)
{
    auto& node = Reuse<SharingNode>(old, [] { return new SharingNode; });
    node.texture = TextureOf(window, picture.image);
    node.material.setTexture(node.texture.get());

    const auto across = static_cast<float>(picture.corner.width());
    const auto down = static_cast<float>(picture.corner.height());
    QSGNinePatchNode::rebuildGeometry(
        node.texture.get(), &node.geometry, {across, down, across, down}, picture.place, picture.pixelsPerUnit);
    node.markDirty(QSGNode::DirtyGeometry | QSGNode::DirtyMaterial);
    return &node;
}

QSGNode* PaintInSoftware(QSGNode* old, QQuickWindow& window, const NineSlice& picture)
{
    auto& node = Reuse<SoftwareNode>(old, [&] { return new SoftwareNode(window.createNinePatchNode()); });
    if (std::exchange(node.imageKey, picture.image.cacheKey()) != picture.image.cacheKey())
    {
        QImage image = picture.image;
        image.setDevicePixelRatio(picture.pixelsPerUnit); // This renderer ignores the ratio of the node.
        node.slices->setTexture(window.createTextureFromImage(image));
    }
    const auto [across, down] = std::pair(picture.corner.width(), picture.corner.height());
    node.slices->setBounds(picture.place);
    node.slices->setPadding(across, down, across, down);
    node.slices->update();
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
    const Texture before = std::exchange(texture, TextureOf(window, image));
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
