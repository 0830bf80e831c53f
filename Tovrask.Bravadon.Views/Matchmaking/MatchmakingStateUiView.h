#pragma once

#include "Host.Qt/Timelines/Director.h"
#include "Tovrask.Bravadon.Views/Battles/BattleNumberUiView.h"
#include "Tovrask.Bravadon.Views/Screens/BaseStateUiView.h"
#include "Tovrask.Bravadon.Views/Tournaments/ScrollableLeaderboardUiView.h"
#include "Tovrask.Bravadon.Views/Tournaments/TournamentAndLeagueHeaderUiView.h"

namespace Tovrask::Bravadon::Views
{

// The search for opponents: first empty places and a hint, then everybody who takes part.
class MatchmakingStateUiView : public Tovrask::Bravadon::Views::BaseStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    Event<Host::Director*>& OnIntroAnimationCompleted() { return matchmakingIntroDirector->OnStopped; }
    Event<Host::Director*>& OnTransitionAnimationCompleted() { return matchmakingTransitionDirector->OnStopped; }

    Views::TournamentAndLeagueHeaderUiView& TournamentAndLeagueHeaderUiView() const
    {
        return *tournamentAndLeagueHeaderUiView;
    }
    Views::BattleNumberUiView& BattleNumberUiView() const { return *battleNumberUiView; }
    ScrollableLeaderboardUiView& LeaderboardUiView() const { return *leaderboardUiView; }

    void Initialize(const std::string& searching, const std::string& hint)
    {
        searchingText->SetText(searching);
        hintLabel->SetText(hint);
    }
    void StartIntroAnimation() { matchmakingIntroDirector->PlayFromStart(); }
    void StartTransitionAnimation() { matchmakingTransitionDirector->PlayFromStart(); }

protected:
    void OnCreated() override;

private:
    VIEW_PART(TournamentAndLeagueHeaderUiView, tournamentAndLeagueHeaderUiView)
    VIEW_PART(BattleNumberUiView, battleNumberUiView)
    VIEW_PART(ScrollableLeaderboardUiView, leaderboardUiView)
    HOST_PART(TextComponent, searchingText)
    HOST_PART(TextComponent, hintLabel)
    HOST_PART(Director, matchmakingIntroDirector)
    HOST_PART(Director, matchmakingTransitionDirector)
};

}
