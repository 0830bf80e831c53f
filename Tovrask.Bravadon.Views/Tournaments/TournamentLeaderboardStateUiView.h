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
    Q_PROPERTY(Tovrask::Bravadon::Views::TournamentAndLeagueHeaderUiView* tournamentAndLeagueHeaderUiView MEMBER
            tournamentAndLeagueHeaderUiView REQUIRED)
    Q_PROPERTY(Tovrask::Bravadon::Views::BattleNumberUiView* battleNumberUiView MEMBER battleNumberUiView REQUIRED)
    Q_PROPERTY(Tovrask::Bravadon::Views::ScrollableLeaderboardUiView* scrollableLeaderboardUiView MEMBER
            scrollableLeaderboardUiView REQUIRED)
    Q_PROPERTY(Tovrask::Bravadon::Views::ButtonComponent* closeButton MEMBER closeButton REQUIRED)
    Q_PROPERTY(Tovrask::Bravadon::Views::ButtonComponent* cancelTournamentButton MEMBER cancelTournamentButton REQUIRED)
    Q_PROPERTY(Tovrask::Bravadon::Views::ButtonComponent* continueButton MEMBER continueButton REQUIRED)
    Q_PROPERTY(Host::Director* popUpDirector MEMBER popUpDirector REQUIRED)
    Q_PROPERTY(Host::Director* roundResultDirector MEMBER roundResultDirector REQUIRED)

public:
    Base::Event<> OnCloseButtonClicked;
    Base::Event<> OnCancelTournamentButtonClicked;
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

    Views::TournamentAndLeagueHeaderUiView* tournamentAndLeagueHeaderUiView = nullptr;
    Views::BattleNumberUiView* battleNumberUiView = nullptr;
    ScrollableLeaderboardUiView* scrollableLeaderboardUiView = nullptr;
    ButtonComponent* closeButton = nullptr;
    ButtonComponent* cancelTournamentButton = nullptr;
    ButtonComponent* continueButton = nullptr;
    Host::Director* popUpDirector = nullptr;
    Host::Director* roundResultDirector = nullptr;

    Subscriptions clicks;
};

}
