#pragma once

#include "Host.Qt/Images/ImageComponent.h"

namespace Tovrask::Bravadon::Views
{

// A part of a figure, for example the head. When it moves, the parts inside it move, too. Its picture lies at the place
// on the figure's canvas where it was drawn.
//
// A part has two sets of movements, which are combined: one for the animator, which makes the figure stand and walk,
// and one for effects, such as a blow.
class FigurePart : public Host::ImageComponent
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString slot MEMBER slot)   // "Head"; empty if this part has no picture and only holds other parts
    Q_PROPERTY(QPointF pivot MEMBER pivot) // the point on the canvas around which the part turns
    // The outline of this part. It moves with this part, but it is drawn behind all parts.
    Q_PROPERTY(Tovrask::Bravadon::Views::FigurePart* rim MEMBER rim)

    // Set by the animator: an angle in degrees, a shift in units of the canvas, and a factor for the height. When the
    // height grows, the width shrinks.
    Q_PROPERTY(qreal angle READ Angle WRITE SetAngle)
    Q_PROPERTY(qreal shiftX READ ShiftX WRITE SetShiftX)
    Q_PROPERTY(qreal shiftY READ ShiftY WRITE SetShiftY)
    Q_PROPERTY(qreal stretch READ Stretch WRITE SetStretch)

    // Set by effects: the same kinds of values as above, in the same order.
    Q_PROPERTY(qreal swing READ Swing WRITE SetSwing)
    Q_PROPERTY(qreal reachX READ ReachX WRITE SetReachX)
    Q_PROPERTY(qreal reachY READ ReachY WRITE SetReachY)
    Q_PROPERTY(qreal squash READ Squash WRITE SetSquash)

public:
    explicit FigurePart(QQuickItem* parent = nullptr);

    double Angle() const { return stance.angle; }
    double ShiftX() const { return stance.x; }
    double ShiftY() const { return stance.y; }
    double Stretch() const { return stance.height; }
    double Swing() const { return action.angle; }
    double ReachX() const { return action.x; }
    double ReachY() const { return action.y; }
    double Squash() const { return action.height; }

    void SetAngle(double degrees) { SetPoseValue(&FigurePart::stance, &Pose::angle, degrees); }
    void SetShiftX(double units) { SetPoseValue(&FigurePart::stance, &Pose::x, units); }
    void SetShiftY(double units) { SetPoseValue(&FigurePart::stance, &Pose::y, units); }
    void SetStretch(double factor) { SetPoseValue(&FigurePart::stance, &Pose::height, factor); }
    void SetSwing(double degrees) { SetPoseValue(&FigurePart::action, &Pose::angle, degrees); }
    void SetReachX(double units) { SetPoseValue(&FigurePart::action, &Pose::x, units); }
    void SetReachY(double units) { SetPoseValue(&FigurePart::action, &Pose::y, units); }
    void SetSquash(double factor) { SetPoseValue(&FigurePart::action, &Pose::height, factor); }

protected:
    void OnCreated() override;

private:
    class Joint;

    struct Pose
    {
        double angle = 0;
        double x = 0;
        double y = 0;
        double height = 1;
    };

    void SetPoseValue(Pose FigurePart::*pose, double Pose::*member, double value);
    void ShowCharacter();

    Joint* const joint;
    QString slot;
    QPointF pivot;
    FigurePart* rim = nullptr;
    Pose stance;
    Pose action;
};

}
