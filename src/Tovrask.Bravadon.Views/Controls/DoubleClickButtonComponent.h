#pragma once

#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"
#include "Tovrask.Bravadon.Views/Controls/DoubleClickDetectorComponent.h"

namespace Tovrask::Bravadon::Views
{

// A button that distinguishes single clicks from double clicks.
class DoubleClickButtonComponent : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    Event<>& OnSingleClicked() { return doubleClickDetector->OnSingleClick; }
    Event<>& OnDoubleClicked() { return doubleClickDetector->OnDoubleClick; }

    bool IsEnabled() const { return button->IsEnabled(); }
    void SetEnabled(bool isEnabled) // Disabling also cancels a single click that is not reported yet.
    {
        button->SetEnabled(isEnabled);
        doubleClickDetector->SetActive(isEnabled);
    }
    void SetDoubleClickDelay(double maximumSeconds) { doubleClickDetector->SetDoubleClickMaximumDelay(maximumSeconds); }

protected:
    void OnCreated() override
    {
        button->OnTapped.Add([this] { doubleClickDetector->HandleClick(); });
    }

private:
    VIEW_PART(ButtonComponent, button)
    VIEW_PART(DoubleClickDetectorComponent, doubleClickDetector)
};

}
