#pragma once

#include "Base/Event.h"
#include "Host.Qt/Scene/SceneObject.h"

#include <QtGui/QColor>
#include <QtGui/QFont>

#include <memory>
#include <string_view>
#include <vector>

namespace Host
{

struct SpriteAtlas;

// One of the pictures of a layer.
struct Sprite
{
    int frame = 0; // index in the layer's sources; the letters come after them
    QPointF center;
    float width = 0;
    float height = 0;        // 0: keeps the picture's proportions
    float rotation = 0;      // degrees
    QColor tint = Qt::white; // including the opacity
};

// Draws hundreds of small pictures as one item, for example for sparks, trails or ropes. After each change, the owner
// must set the whole list of sprites again.
class SpriteLayer : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QStringList sources READ Sources WRITE SetSources)   // "sprites/effects/Spark.svg"
    Q_PROPERTY(QString glyphs MEMBER glyphs NOTIFY picturesChanged) // the letters that AddText may use
    Q_PROPERTY(QFont font MEMBER font NOTIFY picturesChanged)       // the letters' font

public:
    explicit SpriteLayer(QQuickItem* parent = nullptr);

    const QStringList& Sources() const { return sources; }
    void SetSources(const QStringList& newSources);

    const std::vector<Sprite>& Sprites() const { return sprites; }

    // Returns an empty list. Fill it with the sprites in drawing order. The list keeps its memory.
    std::vector<Sprite>& BeginSprites();
    void AddText(std::string_view text, QPointF center, float height, QColor color); // with a dark outline
    void EndSprites();                                                               // Shows the list.

Q_SIGNALS:
    void picturesChanged();

protected:
    void itemChange(ItemChange change, const ItemChangeData& data) override;
    void updatePolish() override;
    QSGNode* updatePaintNode(QSGNode* old, UpdatePaintNodeData*) override;

private:
    const SpriteAtlas& Atlas();

    QStringList sources;
    QString glyphs;
    QFont font;
    std::vector<Sprite> sprites;
    std::shared_ptr<const SpriteAtlas> atlas; // Null until it is needed.
    Base::Subscription resizeSubscription;
};

}
