#pragma once

#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"

namespace Tovrask::Bravadon::Views
{

// Asks for another choice, for gems or for free.
class ReRollUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    Event<>& OnReRollButtonClicked() { return reRollButton->OnClicked; }

    void Init(std::string newFreeText, int price, bool newCanBePaid);
    void UpdatePrice(int price, bool newCanBePaid);
    void SetReRollInteractable(bool isInteractable) { reRollButton->SetEnabled(isInteractable && canBePaid); }

private:
    VIEW_PART(ButtonComponent, reRollButton)
    std::string freeText;
    bool canBePaid = false;
};

}
