#pragma once

#include "Host.Qt/Images/ImageComponent.h"

namespace Tovrask::Bravadon::Views
{

// A picture that reaches from one point to another: a rope, a ray. Its left end is the first point.
class Beam : public Host::ImageComponent
{
    Q_OBJECT
    QML_ELEMENT

public:
    explicit Beam(QQuickItem* parent = nullptr) : ImageComponent(parent) { setTransformOrigin(QQuickItem::Left); }

    void Span(QPointF from, QPointF to) // in the coordinates of the parent item
    {
        const QLineF line(from, to);
        setWidth(line.length());
        setPosition(from - QPointF(0, height() / 2));
        setRotation(-line.angle());
    }
};

}
