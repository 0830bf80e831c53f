#pragma once

#include "Host.Qt/Timelines/Director.h"
#include "Tovrask.Bravadon.Views/Battles/BattleNumberUiView.h"
#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"
#include "Tovrask.Bravadon.Views/Screens/BaseStateUiView.h"
#include "Tovrask.Bravadon.Views/Tournaments/ScrollableLeaderboardUiView.h"
#include "Tovrask.Bravadon.Views/Tournaments/TournamentAndLeagueHeaderUiView.h"

namespace Tovrask::Bravadon::Views
{

// How a tournament stands: after a round with what the round has changed, else as it is.
class TournamentLeaderboardStateUiView : public Tovrask::Bravadon::Views::BaseStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    Event<>& OnCloseButtonClicked() { return closeButton->OnClicked; }
    Event<>& OnCancelTournamentButtonClicked() { return cancelTournamentButton->OnClicked; }
    Base::Event<> OnContinueButtonClicked; // The first press only shows everything at once.

    Views::TournamentAndLeagueHeaderUiView& TournamentAndLeagueHeaderUiView() const
    {
        return *tournamentAndLeagueHeaderUiView;
    }
    Views::BattleNumberUiView& BattleNumberUiView() const { return *battleNumberUiView; }
    ScrollableLeaderboardUiView& LeaderboardUiView() const { return *scrollableLeaderboardUiView; }

    void Initialize(bool isPopUp);
    void HideForfeitButton() { cancelTournamentButton->SetActive(false); }
    void StartPopUpAnimation() { popUpDirector->PlayFromStart(); }
    void StartRoundResultAnimation() { roundResultDirector->PlayFromStart(); }

protected:
    void OnCreated() override;

private:
    void FireContinueButtonClickedEvent();

    VIEW_PART(TournamentAndLeagueHeaderUiView, tournamentAndLeagueHeaderUiView)
    VIEW_PART(BattleNumberUiView, battleNumberUiView)
    VIEW_PART(ScrollableLeaderboardUiView, scrollableLeaderboardUiView)
    VIEW_PART(ButtonComponent, closeButton)
    VIEW_PART(ButtonComponent, cancelTournamentButton)
    VIEW_PART(ButtonComponent, continueButton)
    HOST_PART(Director, popUpDirector)
    HOST_PART(Director, roundResultDirector)
};

}
