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

    void Init(std::string newFreeText, int price);
    void UpdatePrice(int price);
    void SetReRollActive(bool isActive) { SetActive(isActive); }
    void SetReRollInteractable(bool isInteractable) { reRollButton->SetEnabled(isInteractable); }

private:
    VIEW_PART(ButtonComponent, reRollButton)
    HOST_PART(SceneObject, reRollArtifact) // while it is free
    std::string freeText;
};

}
