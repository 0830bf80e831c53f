#include "Tovrask.Bravadon.Views/Figures/Figure.h"

#include "Host.Qt/Bundles/Bundles.h"

#include <QtSvg/QSvgRenderer>

namespace Tovrask::Bravadon::Views
{

namespace
{

QPointF PlaceOfDrawing(const QString& source)
{
    static QHash<QString, QPointF> known;
    const auto found = known.find(source);
    if (found != known.end())
        return *found;
    return known[source] = QSvgRenderer(Host::Bundle::Find(source)).viewBoxF().topLeft();
}

}

void Figure::SetCharacter(const QString& changed)
{
    if (character == changed)
        return;

    character = changed;
    Q_EMIT characterChanged();
}

class FigurePart::Joint : public QQuickTransform
{
public:
    explicit Joint(FigurePart& part) : QQuickTransform(&part), part(part) { appendToItem(&part); }

    void applyTo(QMatrix4x4* whole) const override
    {
        const QPointF center = part.pivot - part.position();
        whole->translate(center.x() + part.shift.x(), center.y() + part.shift.y());
        whole->rotate(part.angle, 0, 0, 1);
        whole->translate(-center.x(), -center.y());
    }

    void Update() { update(); }

private:
    const FigurePart& part;
};

FigurePart::FigurePart(QQuickItem* parent) : ImageComponent(parent), joint(new Joint(*this)) {}

void FigurePart::OnCreated()
{
    ImageComponent::OnCreated();
    connect(&Need(FindAbove<Figure>()), &Figure::characterChanged, this, &FigurePart::ShowCharacter);
    ShowCharacter();
}

void FigurePart::ShowCharacter()
{
    const QString& character = FindAbove<Figure>()->Character();
    if (character.isEmpty())
        return SetSource({});

    const QString source = "sprites/characters/" + character + slot + ".svg";
    Base::Guard([&] { setPosition(PlaceOfDrawing(source)); });
    SetSource(source);
    joint->Update();
}

void FigurePart::SetAngle(double degrees)
{
    angle = degrees;
    joint->Update();
}

void FigurePart::SetShiftX(double units)
{
    shift.setX(units);
    joint->Update();
}

void FigurePart::SetShiftY(double units)
{
    shift.setY(units);
    joint->Update();
}

}
