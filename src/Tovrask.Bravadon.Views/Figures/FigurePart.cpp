#include "Tovrask.Bravadon.Views/Figures/FigurePart.h"

#include "Host.Qt/Bundles/Bundles.h"
#include "Tovrask.Bravadon.Views/Figures/Figure.h"

#include <QtCore/QFile>
#include <QtCore/QXmlStreamReader>

#include <cmath>

namespace Tovrask::Bravadon::Views
{

namespace
{

QRectF AreaOfDrawing(const QString& source)
{
    static QHash<QString, QRectF> areas; // so that each drawing is read only once
    const auto found = areas.constFind(source);
    if (found != areas.cend())
        return *found;

    // If the drawing is missing, Find throws. The build gives every drawing a viewBox.
    QFile file(Host::Bundle::Find(source));
    file.open(QIODevice::ReadOnly);
    QXmlStreamReader drawing(&file);
    drawing.readNextStartElement();
    const QStringList frame = drawing.attributes().value("viewBox").toString().split(' ');
    const QRectF area(
        frame.value(0).toDouble(), frame.value(1).toDouble(), frame.value(2).toDouble(), frame.value(3).toDouble());
    areas.insert(source, area);
    return area;
}

}

class FigurePart::Joint : public QQuickTransform
{
public:
    explicit Joint(FigurePart& part) : QQuickTransform(&part), part(part) { appendToItem(&part); }

    // Shifts the part, and turns and stretches it around its pivot.
    void applyTo(QMatrix4x4* matrix) const override
    {
        const Pose& stance = part.stance;
        const Pose& action = part.action;
        const QPointF pivot = part.pivot - part.position();
        const double shiftedX = pivot.x() + stance.x + action.x;
        const double shiftedY = pivot.y() + stance.y + action.y;
        const double height = stance.height * action.height;

        matrix->translate(static_cast<float>(shiftedX), static_cast<float>(shiftedY));
        matrix->rotate(static_cast<float>(stance.angle + action.angle), 0, 0, 1);
        if (height != 1) // The width changes so that the part seems to keep its volume.
            matrix->scale(static_cast<float>(1 / std::sqrt(height)), static_cast<float>(height));
        matrix->translate(static_cast<float>(-pivot.x()), static_cast<float>(-pivot.y()));
    }

    void Update() { update(); }

private:
    const FigurePart& part;
};

FigurePart::FigurePart(QQuickItem* parent) : ImageComponent(parent), joint(new Joint(*this)) {}

void FigurePart::OnCreated()
{
    ImageComponent::OnCreated();
    if (slot.isEmpty())
        return; // This part has no picture. It only holds other parts.

    connect(&Need(FindAbove<Figure>()), &Figure::characterChanged, this, &FigurePart::ShowCharacter);
    ShowCharacter();
}

void FigurePart::ShowCharacter()
{
    const QString source = FindAbove<Figure>()->PictureOf(slot);
    QRectF area;
    if (!source.isEmpty())
        Base::Guard([&] { area = AreaOfDrawing(source); });

    // If a character lacks a part, such as a cape, the drawing of that part is empty and only one unit wide. Such
    // drawings are not loaded, so that a horde is drawn faster.
    SetSource(area.width() > 1 ? source : QString());
    setPosition(area.topLeft());
    joint->Update();
}

// For example, SetPoseValue(&FigurePart::action, &Pose::angle, 5) turns the part by 5 degrees. The rim is not inside
// this part, so it gets the same value.
void FigurePart::SetPoseValue(Pose FigurePart::*pose, double Pose::*member, double value)
{
    double& current = this->*pose.*member;
    if (current == value)
        return;

    current = value;
    joint->Update();
    if (rim)
        rim->SetPoseValue(pose, member, value);
}

}
