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
    Q_PROPERTY(Tovrask::Bravadon::Views::HubUiView* hubUiView MEMBER hubUiView REQUIRED)
    Q_PROPERTY(Host::TextComponent* leagueText MEMBER leagueText REQUIRED)
    Q_PROPERTY(Tovrask::Bravadon::Views::ButtonComponent* heroButton MEMBER heroButton REQUIRED)

public:
    Views::HubUiView& HubUiView() const { return *hubUiView; }
    Event<>& OnHeroClicked() { return heroButton->OnClicked; } // who stands in the arena
    void SetLeague(const std::string& name) { leagueText->SetText(name); }

private:
    Views::HubUiView* hubUiView = nullptr;
    Host::TextComponent* leagueText = nullptr;
    ButtonComponent* heroButton = nullptr;
};

}
