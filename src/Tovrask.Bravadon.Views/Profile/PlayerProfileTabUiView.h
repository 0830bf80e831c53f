#pragma once

#include "Host.Qt/Scene/Lift.h"
#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"

namespace Tovrask::Bravadon::Views
{

// A tab that can be raised above an overlay, or dimmed below it. No screen uses this class.
class PlayerProfileTabUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    Event<>& OnButtonClicked() { return button->OnClicked; }

    void BringTabButtonToFront(int overlayOrder) { Place(overlayOrder + 1, false); }
    void SendTabButtonToBack(int overlayOrder) { Place(overlayOrder - 1, true); }

private:
    void Place(int sortingOrder, bool isDimmed)
    {
        buttonFade->SetActive(isDimmed);
        lift.emplace(*button, sortingOrder);
    }

    VIEW_PART(ButtonComponent, button)
    HOST_PART(SceneObject, buttonFade)
    std::optional<Host::Lift> lift;
};

}
