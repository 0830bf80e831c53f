#include "Host.Qt/Sprites/SpriteLayer.h"

#include "Host.Qt/Scene/Stage.h"
#include "Host.Qt/Sprites/SpriteAtlas.h"
#include "Host.Qt/Sprites/SpriteNodes.h"

#include <QtQuick/QQuickWindow>

namespace Host
{

SpriteLayer::SpriteLayer(QQuickItem* parent) : SceneObject(parent)
{
    setFlag(ItemHasContents);
    font.setPixelSize(40); // resolution of the letters; AddText scales them
    connect(this, &SpriteLayer::picturesChanged, this,
        [this]
        {
            atlas = nullptr;
            polish(); // Before the next frame, Qt calls updatePolish, which creates the new atlas.
        });
}

void SpriteLayer::SetSources(const QStringList& newSources)
{
    sources = newSources;
    Q_EMIT picturesChanged();
}

std::vector<Sprite>& SpriteLayer::BeginSprites()
{
    sprites.clear();
    return sprites;
}

void SpriteLayer::AddText(std::string_view text, QPointF center, float height, QColor color)
{
    const SpriteAtlas& pictures = Atlas();
    const auto indexOf = [&](char letter) { return glyphs.indexOf(QLatin1Char(letter)); };
    const auto advanceOf = [&](char letter) { return height * Base::At(pictures.advances, indexOf(letter)); };
    double width = 0;
    for (const char letter : text)
        width += advanceOf(letter);

    double x = center.x() - width / 2;
    for (const char letter : text)
    {
        const int frame = static_cast<int>(sources.size() + indexOf(letter)); // The letters come after the sources.
        const double advance = advanceOf(letter);
        const QRect& place = pictures.frames[frame];
        sprites.push_back({.frame = frame,
            .center = {x + advance / 2, center.y()},
            .width = height * place.width() / place.height(),
            .tint = color});
        x += advance;
    }
}

void SpriteLayer::EndSprites()
{
    if (isVisible()) // Updating a hidden layer would draw the whole window again.
        update();
}

void SpriteLayer::itemChange(ItemChange change, const ItemChangeData& data)
{
    SceneObject::itemChange(change, data);
    if (change == ItemVisibleHasChanged && data.boolValue)
        update(); // EndSprites does not update a hidden layer.

    // The pictures depend on the resolution of the stage.
    if (change == ItemSceneChange && data.window)
        resizeSubscription = Stage::Current().OnResized.Subscribe(this, &SpriteLayer::picturesChanged);
}

void SpriteLayer::updatePolish()
{
    Atlas();
    update();
}

const SpriteAtlas& SpriteLayer::Atlas()
{
    if (!atlas)
        atlas = SpriteAtlas::Make(
            {.sources = sources, .glyphs = glyphs, .font = font, .pixelsPerUnit = Stage::Current().PixelsPerUnit()});
    return *atlas;
}

QSGNode* SpriteLayer::updatePaintNode(QSGNode* old, UpdatePaintNodeData*)
{
    if (!atlas || atlas->image.isNull() || sprites.empty())
    {
        delete old;
        return nullptr;
    }
    return PaintSprites(old, *window(), *atlas, sprites);
}

}
