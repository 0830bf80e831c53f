#pragma once

#include "Host.Qt/Input/IDragHandler.h"
#include "Host.Qt/Text/TextComponent.h"

namespace Tovrask::DeveloperTools
{

// A slider for a number. The name and the value are shown above it.
class DebugSlider : public Host::SceneObject, public Host::IDragHandler
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(double fraction READ Fraction NOTIFY valueChanged) // the slider's position, from 0 to 1

public:
    static constexpr float PowerLawScale = 4;

    explicit DebugSlider(QQuickItem* parent = nullptr);

    Base::Event<float> OnValueChanged; // raised with the number that is shown

    // The value is limited to the range. OnValueChanged is not raised.
    void Set(const std::string& caption, float current, float minimum, float maximum, bool hasWholeNumbers);
    // The first half of the slider covers the first sixteenth of the range.
    void SetLogarithmic(const std::string& caption, float current, float minimum, float maximum);

    float Value() const; // the number that is shown, also on a logarithmic slider
    std::string Text() const { return text->Text(); }

    void HandleBeginDrag(const Host::PointerDrag& drag) override { MoveTo(drag.point); }
    void HandleDrag(const Host::PointerDrag& drag) override { MoveTo(drag.point); }
    void HandleEndDrag(const Host::PointerDrag&) override {}

Q_SIGNALS:
    void valueChanged();

private:
    double Fraction() const { return fraction; }
    void MoveTo(Host::Vector2 point);
    void UpdateDisplayedText();

    HOST_PART(TextComponent, text)
    std::string caption;
    float fraction = 0; // the slider's position, from 0 to 1
    float minimum = 0;
    float maximum = 1;
    bool isWhole = false;
    bool isLogarithmic = false;
};

}
