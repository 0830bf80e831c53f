#pragma once

#include "Host.Qt/Images/Effect.h"
#include "Host.Qt/Images/ImageComponent.h"

namespace Tovrask::Bravadon::Views
{

// Shows a champion, minion, boss or hero. The build draws their pictures, one for each part.
// All figures are drawn on one canvas of 120 x 150 units with the feet at (60, 140).
class Figure : public Host::Effect
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString character READ Character WRITE SetCharacter NOTIFY characterChanged) // "LavaKnight"

public:
    using Effect::Effect;

    const QString& Character() const { return character; }
    void SetCharacter(const QString& changed);

Q_SIGNALS:
    void characterChanged();

private:
    QString character;
};

// A part of a figure that moves by itself. It lies where it was drawn on the canvas.
class FigurePart : public Host::ImageComponent
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString slot MEMBER slot)                 // "Head"
    Q_PROPERTY(QPointF pivot MEMBER pivot)               // the point of the canvas about which it turns
    Q_PROPERTY(qreal angle READ Angle WRITE SetAngle)    // degrees
    Q_PROPERTY(qreal shiftX READ ShiftX WRITE SetShiftX) // from where it was drawn
    Q_PROPERTY(qreal shiftY READ ShiftY WRITE SetShiftY)

public:
    explicit FigurePart(QQuickItem* parent = nullptr);

    double Angle() const { return angle; }
    void SetAngle(double degrees);
    double ShiftX() const { return shift.x(); }
    void SetShiftX(double units);
    double ShiftY() const { return shift.y(); }
    void SetShiftY(double units);

protected:
    void OnCreated() override;

private:
    class Joint;

    void ShowCharacter();

    Joint* const joint;
    QString slot;
    QPointF pivot;
    double angle = 0;
    QPointF shift;
};

}
