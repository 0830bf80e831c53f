#include "Tovrask.DeveloperTools/Settings/Ui/DebugSlider.h"

#include "Base/Format.h"
#include "Host.Qt/Input/PointerArea.h"
#include "Host.Qt/Scene/Stage.h"

namespace Tovrask::DeveloperTools
{

DebugSlider::DebugSlider(QQuickItem* parent) : SceneObject(parent)
{
    auto* const area = new Host::PointerArea(this);
    area->SetAnchors({0, 0}, {1, 1});
    area->setZ(1); // above the items of the template
    area->OnClicked.Add([this](Host::Vector2 point) { MoveTo(point); });
}

void DebugSlider::Set(
    const std::string& newCaption, float current, float newMinimum, float newMaximum, bool hasWholeNumbers)
{
    caption = newCaption;
    minimum = newMinimum;
    maximum = newMaximum;
    isWhole = hasWholeNumbers;
    isLogarithmic = false;
    fraction = maximum > minimum ? std::clamp((current - minimum) / (maximum - minimum), 0.0f, 1.0f) : 0;
    UpdateDisplayedText();
}

void DebugSlider::SetLogarithmic(const std::string& newCaption, float current, float newMinimum, float newMaximum)
{
    Set(newCaption, current, newMinimum, newMaximum, /*hasWholeNumbers=*/false);
    isLogarithmic = true;
    fraction = std::pow(fraction, 1 / PowerLawScale); // the inverse of the curve in Value
    UpdateDisplayedText();
}

float DebugSlider::Value() const
{
    const float value = minimum + (maximum - minimum) * (isLogarithmic ? std::pow(fraction, PowerLawScale) : fraction);
    return isWhole ? std::nearbyint(value) : value;
}

void DebugSlider::MoveTo(Host::Vector2 point)
{
    const float before = Value();
    const double x = Host::Stage::Current().Screen().PointIn(*this, point).x();
    fraction = static_cast<float>(std::clamp(x / std::max(width(), 1.0), 0.0, 1.0));
    if (isWhole && maximum > minimum)
        fraction = (Value() - minimum) / (maximum - minimum); // Moves the slider to the nearest whole number.
    UpdateDisplayedText();
    if (Value() != before)
        OnValueChanged.Raise(Value());
}

void DebugSlider::UpdateDisplayedText()
{
    text->SetText(caption + ": " + FormatAll(Culture::Current(), "{0:0.00}", {Value()}));
    Q_EMIT valueChanged();
}

}
