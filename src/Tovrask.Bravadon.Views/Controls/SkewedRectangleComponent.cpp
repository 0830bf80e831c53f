#include "Tovrask.Bravadon.Views/Controls/SkewedRectangleComponent.h"

#include <cmath>

namespace Tovrask::Bravadon::Views
{

class SkewedRectangleComponent::Skew : public QQuickTransform
{
public:
    explicit Skew(SkewedRectangleComponent& bar) : QQuickTransform(&bar), bar(bar) { appendToItem(&bar); }

    void applyTo(QMatrix4x4* matrix) const override
    {
        const double angle = qDegreesToRadians(bar.skewAngle);
        QMatrix4x4 tilt; // Vertical lines keep their length, so the tilted bar has a smaller height.
        tilt(0, 1) = static_cast<float>(-std::sin(angle));
        tilt(1, 1) = static_cast<float>(std::cos(angle));

        // The middle of the bar keeps its place.
        matrix->translate(bar.width() / 2, bar.height() / 2);
        *matrix *= tilt;
        matrix->translate(-bar.width() / 2, -bar.height() / 2);
    }

    void Update() { update(); }

private:
    const SkewedRectangleComponent& bar;
};

SkewedRectangleComponent::SkewedRectangleComponent(QQuickItem* parent) : ImageComponent(parent), skew(new Skew(*this))
{
}

void SkewedRectangleComponent::SetSkewAngle(double degrees)
{
    skewAngle = degrees;
    skew->Update();
}

void SkewedRectangleComponent::SetEnabled(bool enableThis)
{
    SetActive(enableThis);
    if (mask)
        mask->SetActive(enableThis);
}

void SkewedRectangleComponent::SetFillAmount(double amount)
{
    ImageComponent::SetFillAmount(amount > 0 ? std::max(amount, minWidthPercentage) : 0);
}

}
