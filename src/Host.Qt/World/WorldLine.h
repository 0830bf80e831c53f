#pragma once

#include "Host.Qt/Sprites/SpriteLayer.h"
#include "Host/Scene/Geometry.h"

#include <QtCore/QPointer>

namespace Host
{

// A line through points of the world. The first image in `sources` is drawn along each part.
class WorldLine : public Host::SpriteLayer
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(float thickness MEMBER thickness) // in units; a tile is a hundred units wide
    Q_PROPERTY(QColor color MEMBER color)
    Q_PROPERTY(QQuickItem* startPoint MEMBER startPoint) // item that the first point follows, for example a hand
    Q_PROPERTY(QQuickItem* endPoint MEMBER endPoint)     // item that the last point follows, for example a champion

public:
    using SpriteLayer::SpriteLayer;

    float thickness = 10;
    QColor color = Qt::white;
    QPointer<QQuickItem> startPoint;
    QPointer<QQuickItem> endPoint;

    const std::vector<Vector3>& Points() const { return points; }
    void SetPoints(std::vector<Vector3> changed) { points = std::move(changed); }

protected:
    void OnEnabled() override;
    void OnDisabled() override { frames.End(); }

private:
    void Draw();

    std::vector<Vector3> points{2};
    Base::Subscription frames;
};

}
