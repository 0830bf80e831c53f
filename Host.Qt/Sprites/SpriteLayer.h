#pragma once

#include "Base/Event.h"
#include "Host.Qt/Scene/SceneObject.h"

#include <QtGui/QColor>
#include <QtGui/QImage>

#include <vector>

namespace Host
{

// One of the pictures of a layer.
struct Sprite
{
    int frame = 0; // which of the layer's pictures
    QPointF center;
    float width = 0;
    float rotation = 0;      // degrees
    QColor tint = Qt::white; // Its opacity counts, too.
};

// Draws hundreds of small pictures as one: numbers, sparks, trails. Whoever owns it hands over the whole list whenever
// something has changed.
class SpriteLayer : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QStringList sources READ Sources WRITE SetSources) // "sprites/effects/Spark.svg"

public:
    explicit SpriteLayer(QQuickItem* parent = nullptr);

    const QStringList& Sources() const { return sources; }
    void SetSources(const QStringList& changed);

    // The list to fill, empty, in the order of drawing. It keeps its memory.
    std::vector<Sprite>& BeginSprites();
    void EndSprites(); // Shows it.

protected:
    void itemChange(ItemChange change, const ItemChangeData& data) override;
    void updatePolish() override;
    QSGNode* updatePaintNode(QSGNode* old, UpdatePaintNodeData*) override;

private:
    QStringList sources;
    std::vector<Sprite> sprites;
    std::vector<QImage> images; // of the sources, in the pixels of the stage
    Base::Subscription resized;
};

}
