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
    Q_PROPERTY(Tovrask::Bravadon::Views::HeroDetailsUiView* opponentPanel MEMBER opponentPanel REQUIRED)
    Q_PROPERTY(Tovrask::Bravadon::Views::ButtonComponent* leaderboardsButton MEMBER leaderboardsButton REQUIRED)
    Q_PROPERTY(Tovrask::Bravadon::Views::ButtonComponent* optionsButton MEMBER optionsButton REQUIRED)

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
    HeroDetailsUiView* opponentPanel = nullptr;
    ButtonComponent* leaderboardsButton = nullptr;
    ButtonComponent* optionsButton = nullptr;
};

}
