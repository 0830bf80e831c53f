#include "Host.Qt/Sprites/SpriteLayer.h"

#include "Host.Qt/Bundles/Bundles.h"
#include "Host.Qt/Images/Pictures.h"
#include "Host.Qt/Images/Textures.h"
#include "Host.Qt/Scene/Stage.h"

#include <QtQuick/QQuickWindow>
#include <QtQuick/QSGImageNode>

namespace Host
{

namespace
{

// Draws each sprite by itself. It works everywhere.
struct SpriteNode : QSGTransformNode
{
    explicit SpriteNode(QSGImageNode* picture) : picture(picture)
    {
        appendChildNode(&opacity);
        opacity.appendChildNode(picture);
        for (QSGNode* part : {static_cast<QSGNode*>(&opacity), static_cast<QSGNode*>(picture)})
            part->setFlag(OwnedByParent, part == picture);
        picture->setFiltering(QSGTexture::Linear);
    }

    QSGOpacityNode opacity;
    QSGImageNode* const picture;
    Texture texture;
};

}

SpriteLayer::SpriteLayer(QQuickItem* parent) : SceneObject(parent) { setFlag(ItemHasContents); }

void SpriteLayer::SetSources(const QStringList& changed)
{
    sources = changed;
    polish();
}

std::vector<Sprite>& SpriteLayer::BeginSprites()
{
    sprites.clear();
    return sprites;
}

void SpriteLayer::EndSprites() { update(); }

void SpriteLayer::itemChange(ItemChange change, const ItemChangeData& data)
{
    SceneObject::itemChange(change, data);
    if (change == ItemSceneChange && data.window)
        resized = Stage::Current().OnResized.Subscribe([this] { polish(); });
}

void SpriteLayer::updatePolish()
{
    images.clear();
    for (const QString& source : sources)
    {
        Base::Guard(
            [&]
            {
                const QString path = Bundle::Find(source);
                images.push_back(LoadPicture({path, (PictureSize(path) * Stage::Current().PixelsPerUnit()).toSize()}));
            });
    }
    update();
}

QSGNode* SpriteLayer::updatePaintNode(QSGNode* old, UpdatePaintNodeData*)
{
    QSGNode* layer = old ? old : new QSGNode;
    const int count = images.empty() ? 0 : static_cast<int>(sprites.size());
    while (layer->childCount() > count)
        delete layer->lastChild();
    while (layer->childCount() < count)
        layer->appendChildNode(new SpriteNode(window()->createImageNode()));

    auto* node = static_cast<SpriteNode*>(layer->firstChild());
    for (int i = 0; i < count; ++i)
    {
        const Sprite& sprite = sprites[i];
        const QImage& image = Base::At(images, sprite.frame);
        const double height = sprite.width * image.height() / image.width();
        node->texture = TextureOf(*window(), image);
        node->picture->setTexture(node->texture.get());
        node->picture->setRect(-sprite.width / 2, -height / 2, sprite.width, height);
        node->picture->setSourceRect(image.rect());
        node->opacity.setOpacity(sprite.tint.alphaF());

        QMatrix4x4 matrix;
        matrix.translate(sprite.center.x(), sprite.center.y());
        matrix.rotate(sprite.rotation, 0, 0, 1);
        node->setMatrix(matrix);
        node = static_cast<SpriteNode*>(node->nextSibling());
    }
    return layer;
}

}
