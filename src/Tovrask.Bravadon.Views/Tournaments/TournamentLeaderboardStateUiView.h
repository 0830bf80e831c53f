#pragma once

#include "Host.Qt/Timelines/Director.h"
#include "Tovrask.Bravadon.Views/Battles/BattleNumberUiView.h"
#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"
#include "Tovrask.Bravadon.Views/Screens/ClosableStateUiView.h"
#include "Tovrask.Bravadon.Views/Tooltips/TooltipSettings.h"
#include "Tovrask.Bravadon.Views/Tournaments/ScrollableLeaderboardUiView.h"

namespace Tovrask::Bravadon::Views
{

// Shows the standings of a tournament. After a round, it also shows what has changed.
class TournamentLeaderboardStateUiView : public Tovrask::Bravadon::Views::ClosableStateUiView
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool canBeLeft MEMBER canBeLeft NOTIFY canBeLeftChanged)

public:
    Base::Event<> OnStartSearchingOpponent;
    // Not raised while the animation plays. During the animation, a press only skips a part of it.
    Base::Event<> OnContinueButtonClicked;

    Host::SceneObject& HeaderPlace() const { return *headerPlace; }
    ButtonComponent& CancelTournamentButton() const { return *cancelTournamentButton; }
    TooltipSettingsData CancelTournamentTooltipSettings() const { return cancelTournamentTooltipSettings->GetData(); }
    Views::BattleNumberUiView& BattleNumberUiView() const { return *battleNumberUiView; }
    ScrollableLeaderboardUiView& LeaderboardUiView() const { return *scrollableLeaderboardUiView; }

    void Initialize(bool isPopUp);
    // The button still reacts, and explains why it is disabled.
    void SetCancelTournamentButtonDisabled(bool isDisabled);
    void HideForfeitButton() { cancelTournamentButton->SetActive(false); }
    void StartPopUpAnimation() { popUpDirector->PlayFromStart(); }
    // The search animation reveals the next opponent and cannot be skipped.
    void StartRoundResultAnimation(bool showSearching);
    void JumpToSearchingAnimation();

    Q_INVOKABLE void StartSearchingOpponentSignal() { OnStartSearchingOpponent.Raise(); }

Q_SIGNALS:
    void canBeLeftChanged();

protected:
    void OnCreated() override;

private:
    void FireContinueButtonClickedEvent();

    HOST_PART(SceneObject, headerPlace)
    VIEW_PART(BattleNumberUiView, battleNumberUiView)
    VIEW_PART(ScrollableLeaderboardUiView, scrollableLeaderboardUiView)
    VIEW_PART(ButtonComponent, cancelTournamentButton)
    VIEW_PART(TooltipSettingsComponent, cancelTournamentTooltipSettings)
    VIEW_PART(ButtonComponent, continueButton)
    HOST_PART(Director, popUpDirector)
    HOST_PART(Director, roundResultDirector)
    HOST_PART(Director, roundResultSearchingDirector)

    bool canBeLeft = true;
    Host::Director* roundResult = nullptr; // roundResultDirector or roundResultSearchingDirector
    double skipTime = 0;
    Subscription endSubscription;
};

}
