#pragma once

#include "Tovrask.Bravadon.Views/Leagues/LeaguesMapPanelUiView.h"
#include "Tovrask.Bravadon.Views/Screens/BaseStateUiView.h"

namespace Tovrask::Bravadon::Views
{

class LeaguesMapStateUiView : public Tovrask::Bravadon::Views::BaseStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    Event<>& OnGoCurrentLeagueButtonClicked() { return currentLeagueButton->OnClicked; }

    LeaguesMapPanelUiView& Panel() const { return *panel; }
    void SetGreenArrowActiveState(bool isActive) { currentLeagueButton->SetActive(isActive); }

private:
    VIEW_PART(LeaguesMapPanelUiView, panel)
    VIEW_PART(ButtonComponent, currentLeagueButton)
};

}
