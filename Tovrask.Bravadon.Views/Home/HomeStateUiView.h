#pragma once

#include "Tovrask.Bravadon.Views/Home/HubUiView.h"
#include "Tovrask.Bravadon.Views/Screens/BaseStateUiView.h"

namespace Tovrask::Bravadon::Views
{

// Where the player comes back to between tournaments.
class HomeStateUiView : public Tovrask::Bravadon::Views::BaseStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    Views::HubUiView& HubUiView() const { return *hubUiView; }
    Event<>& OnHeroClicked() { return heroButton->OnClicked; } // who stands in the arena
    void SetLeague(const std::string& name) { leagueText->SetText(name); }

private:
    VIEW_PART(HubUiView, hubUiView)
    HOST_PART(TextComponent, leagueText)
    VIEW_PART(ButtonComponent, heroButton)
};

}
