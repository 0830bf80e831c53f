#include "Tovrask.Bravadon.Views/Controls/SkewedRectangleComponent.h"

#include <cmath>

namespace Tovrask::Bravadon::Views
{

class SkewedRectangleComponent::Skew : public QQuickTransform
{
public:
    explicit Skew(SkewedRectangleComponent& bar) : QQuickTransform(&bar), bar(bar) { appendToItem(&bar); }

    void applyTo(QMatrix4x4* whole) const override
    {
        const double angle = qDegreesToRadians(bar.skewAngle);
        const auto sine = static_cast<float>(std::sin(angle));
        const auto cosine = static_cast<float>(std::cos(angle));
        // Tilts the sides around the middle of the bar. The sides keep their length, so the bar becomes lower.
        whole->translate(bar.width() / 2, bar.height() / 2);
        *whole *= QMatrix4x4(1, -sine, 0, 0, 0, cosine, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1);
        whole->translate(-bar.width() / 2, -bar.height() / 2);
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
