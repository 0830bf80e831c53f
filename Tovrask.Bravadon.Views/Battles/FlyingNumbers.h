#pragma once

#include "Host.Qt/Sprites/SpriteLayer.h"
#include "Host/Curve.h"

namespace Host
{

struct Frame;

}

namespace Tovrask::Bravadon::Views
{

// Numbers that fly up from the champions: what they lose and gain. One item draws them all.
class FlyingNumbers : public Host::SpriteLayer
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(qreal duration MEMBER duration) // seconds
    Q_PROPERTY(qreal size MEMBER size)         // height of the digits
    Q_PROPERTY(Host::Curve rise MEMBER rise)   // in units, over a number's life from 0 to 1
    Q_PROPERTY(Host::Curve sizes MEMBER sizes)
    Q_PROPERTY(Host::Curve opacities MEMBER opacities)
    Q_PROPERTY(QColor damageColor MEMBER damageColor)
    Q_PROPERTY(QColor criticalColor MEMBER criticalColor)
    Q_PROPERTY(QColor healColor MEMBER healColor)

public:
    enum class Kind
    {
        Damage,
        Critical,
        Heal
    };

    explicit FlyingNumbers(QQuickItem* parent = nullptr);

    // What happens to the same champion in quick succession adds up. Answers where the number is seen.
    // The share of the champion's health makes it large or small.
    QPointF Fly(Kind kind, float amount, float share, QPointF from, const void* champion);

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    struct Number
    {
        Kind kind{};
        float amount = 0;
        float share = 0;
        QPointF from;
        const void* champion = nullptr; // only compared
        double age = 0;
    };

    void Step(const Host::Frame& frame);
    void Draw(const Number& number);
    QPointF FreePlaceAbove(QPointF place) const;

    qreal duration = 0.8;
    qreal size = 34;
    Host::Curve rise;
    Host::Curve sizes = Host::Curve::Constant(1);
    Host::Curve opacities = Host::Curve::Constant(1);
    QColor damageColor = Qt::white;
    QColor criticalColor = Qt::yellow;
    QColor healColor = Qt::green;

    std::vector<Number> numbers; // the oldest first
    Base::Subscription frames;
};

}
