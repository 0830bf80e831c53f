#pragma once

#include "Tovrask.Bravadon.Views/Armies/ChampionPanelUiView.h"
#include "Tovrask.Bravadon.Views/Home/HeroDetailsUiView.h"

namespace Tovrask::Bravadon::Views
{

// The hero and the champions of an army, on the home screen or on a screen with a board. The army is the player's, or
// the defence of a guild member.
class HubUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    Views::ChampionPanelUiView& ChampionPanelUiView() const { return *championPanelUiView; }
    Views::HeroDetailsUiView& HeroDetailsUiView() const { return *heroDetailsUiView; }
    Event<>& OnHeroDetailsButtonClicked() { return heroDetailsUiView->OnHeroClicked(); }
    Host::SceneObject& HeroRewardTargetTransform() const;      // Cards of heroes fly to this item.
    ButtonComponent* InfoButton() const { return infoButton; } // null if the screen has no info button

    void SetInfoButtonToBottomLeft();

private:
    VIEW_PART(ChampionPanelUiView, championPanelUiView)
    VIEW_PART(HeroDetailsUiView, heroDetailsUiView)
    OPTIONAL_HOST_PART(SceneObject, heroRewardTargetTransform) // If it is missing, the cards fly to the hero's details.
    OPTIONAL_VIEW_PART(ButtonComponent, infoButton)
    OPTIONAL_HOST_PART(SceneObject, infoButtonBottomAlignment)
};

}
