#pragma once

#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"

namespace Tovrask::Bravadon::Views
{

// The button for a reroll, which costs gems or is free.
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
    HOST_PART(SceneObject, reRollArtifact) // shown while a reroll is free
    std::string freeText;
};

}
