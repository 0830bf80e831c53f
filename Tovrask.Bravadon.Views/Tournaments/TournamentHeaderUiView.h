#pragma once

#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"
#include "Tovrask.Bravadon.Views/Home/HeroDetailsUiView.h"

namespace Tovrask::Bravadon::Views
{

// The opponent, at the top of the board.
class TournamentHeaderUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    Event<>& OnOpponentClicked() { return opponentPanel->OnHeroClicked(); }

    void SetOpponentData(const Data::TournamentPlayerViewData& opponent)
    {
        opponentPanel->SetActive(true);
        opponentPanel->UpdateTournamentPlayerView(opponent);
    }
    void HideOpponentView() { opponentPanel->SetActive(false); }
    ButtonComponent& LeaderboardsButton() const { return *leaderboardsButton; }
    ButtonComponent& OptionsButton() const { return *optionsButton; }

private:
    VIEW_PART(HeroDetailsUiView, opponentPanel)
    VIEW_PART(ButtonComponent, leaderboardsButton)
    VIEW_PART(ButtonComponent, optionsButton)
};

}
