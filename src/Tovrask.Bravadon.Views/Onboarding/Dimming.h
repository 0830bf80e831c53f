#pragma once

#include "Base/Event.h"
#include "Host.Qt/Scene/SceneObject.h"

#include <QtGui/QColor>
#include <QtGui/QImage>
#include <QtGui/QPolygonF>

namespace Tovrask::Bravadon::Views
{

// Darkens a part of its own area, with a soft edge. This item takes no touches. It is drawn as one small picture that
// is stretched, so it needs no shader. The picture is created again only if the outline or the size has changed.
class Dimming : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Place one of the kinds of dimming.")
    Q_PROPERTY(QColor color MEMBER color)
    Q_PROPERTY(double alphaDropoff MEMBER alphaDropoff) // width of the soft edge

public:
    explicit Dimming(QQuickItem* parent = nullptr);

    Base::Event<> OnUpdate; // raised in each frame, before the outline is read

    double CoverAt(QPointF point) const; // from 0 (clear) to 1 (dark)

protected:
    // A convex shape whose corners are in clockwise order. It grows by the radius on all sides.
    struct Outline
    {
        QPolygonF corners;
        double radius = 0;
        bool isHole = true; // if false, the shape itself is dark

        bool operator==(const Outline&) const = default;
    };

    virtual Outline GetOutline() const = 0;

    void OnEnabled() override;
    void OnDisabled() override;
    QSGNode* updatePaintNode(QSGNode* old, UpdatePaintNodeData*) override;

private:
    void Refresh();
    void Paint(QSize pixels);

    QColor color = Qt::black;
    double alphaDropoff = 60;
    Outline outline;
    QImage picture;
    Base::Subscription frames;
};

// Leaves a quadrangle clear, such as the player's half of the board. Its corners are set by code.
class TutorialOverlayMeshComponent : public Tovrask::Bravadon::Views::Dimming
{
    Q_OBJECT
    QML_ELEMENT

public:
    using Dimming::Dimming;

    // clockwise, in the coordinates of Host::Stage
    void SetWorldCorners(const QPolygonF& corners) { worldCorners = corners; }

private:
    Outline GetOutline() const override;

    QPolygonF worldCorners;
};

// Leaves one area clear: that of the item `hole`, which the template sets.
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

// Darkens the area of the item `area`, which the template sets, and fades out around it.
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
