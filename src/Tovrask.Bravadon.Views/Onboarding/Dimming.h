#pragma once

#include "Base/Event.h"
#include "Host.Qt/Scene/SceneObject.h"

#include <QtGui/QColor>
#include <QtGui/QImage>
#include <QtGui/QPolygonF>

namespace Tovrask::Bravadon::Views
{

// Darkness with a soft edge, within the item. It takes no touches. It is one coarse picture that is stretched, made
// anew only in a frame in which its outline or size has changed, and so needs no shader.
class Dimming : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Place one of the kinds of dimming.")
    Q_PROPERTY(QColor color MEMBER color)
    Q_PROPERTY(double alphaDropoff MEMBER alphaDropoff) // how wide the soft edge is

public:
    explicit Dimming(QQuickItem* parent = nullptr);

    Base::Event<> OnUpdate; // In each frame, before the outline is read.

    double CoverAt(QPointF point) const; // from 0, where it is clear, to 1

protected:
    // A convex shape, clockwise on the screen, that is grown by the radius.
    struct Outline
    {
        QPolygonF corners;
        double radius = 0;
        bool isHole = true; // Else the shape is what is dark.

        bool operator==(const Outline&) const = default;
    };

    virtual Outline GetOutline() const = 0;

    void OnEnabled() override;
    void OnDisabled() override;
    QSGNode* updatePaintNode(QSGNode* old, UpdatePaintNodeData*) override;

private:
    void Refresh();

    QColor color = Qt::black;
    double alphaDropoff = 60;
    Outline outline;
    QImage picture;
    Base::Subscription frames;
};

// Leaves a quadrangle clear that code sets, such as the player's half of the board.
class TutorialOverlayMeshComponent : public Tovrask::Bravadon::Views::Dimming
{
    Q_OBJECT
    QML_ELEMENT

public:
    using Dimming::Dimming;

    void SetWorldCorners(const QPolygonF& corners) { worldCorners = corners; } // on the stage, clockwise

private:
    Outline GetOutline() const override;

    QPolygonF worldCorners;
};

// Leaves clear what an item of the template covers.
class RectSpotlightMeshComponent : public Tovrask::Bravadon::Views::Dimming
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool isRound MEMBER isRound)

public:
    using Dimming::Dimming;

private:
    Outline GetOutline() const override;

    PART(QQuickItem, hole)
    bool isRound = false;
};

// Darkens what an item of the template covers, and fades around it.
class TutorialTopOverlayMeshComponent : public Tovrask::Bravadon::Views::Dimming
{
    Q_OBJECT
    QML_ELEMENT

public:
    using Dimming::Dimming;

private:
    Outline GetOutline() const override;

    PART(QQuickItem, area)
};

}
