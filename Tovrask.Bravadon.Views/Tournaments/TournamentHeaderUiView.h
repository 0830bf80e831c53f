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
    Event<>& OnLeaderboardsButtonClicked() { return leaderboardsButton->OnClicked; }
    Event<>& OnOptionsButtonClicked() { return optionsButton->OnClicked; }

    void SetOpponentData(const Data::TournamentPlayerViewData& opponent)
    {
        opponentPanel->SetActive(true);
        opponentPanel->UpdateTournamentPlayerView(opponent);
    }
    void HideOpponentView() { opponentPanel->SetActive(false); }
    void ShowLeaderboardsButton(bool isShown) { leaderboardsButton->SetActive(isShown); }
    void ShowOptionsButton(bool isShown) { optionsButton->SetActive(isShown); }

private:
    VIEW_PART(HeroDetailsUiView, opponentPanel)
    VIEW_PART(ButtonComponent, leaderboardsButton)
    VIEW_PART(ButtonComponent, optionsButton)
};

}
