#pragma once

#include "Tovrask.Bravadon.Views/Armies/ChampionPanelUiView.h"
#include "Tovrask.Bravadon.Views/Home/HeroDetailsUiView.h"

namespace Tovrask::Bravadon::Views
{

// An army at home or below a board, with its hero and its champions: the player's, or a guild member's defence.
class HubUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    Views::ChampionPanelUiView& ChampionPanelUiView() const { return *championPanelUiView; }
    Views::HeroDetailsUiView& HeroDetailsUiView() const { return *heroDetailsUiView; }
    Event<>& OnHeroDetailsButtonClicked() { return heroDetailsUiView->OnHeroClicked(); }
    Host::SceneObject& HeroRewardTargetTransform() const;      // where the cards of heroes fly
    ButtonComponent* InfoButton() const { return infoButton; } // Null for a screen without one.

    void SetInfoButtonToBottomLeft();

private:
    VIEW_PART(ChampionPanelUiView, championPanelUiView)
    VIEW_PART(HeroDetailsUiView, heroDetailsUiView)
    OPTIONAL_HOST_PART(SceneObject, heroRewardTargetTransform) // Without it they fly to the hero's details.
    OPTIONAL_VIEW_PART(ButtonComponent, infoButton)
    OPTIONAL_HOST_PART(SceneObject, infoButtonBottomAlignment)
};

}
