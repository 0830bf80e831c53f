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
    Q_PROPERTY(Tovrask::Bravadon::Views::TournamentAndLeagueHeaderUiView* tournamentAndLeagueHeaderUiView MEMBER
            tournamentAndLeagueHeaderUiView REQUIRED)
    Q_PROPERTY(Tovrask::Bravadon::Views::BattleNumberUiView* battleNumberUiView MEMBER battleNumberUiView REQUIRED)
    Q_PROPERTY(
        Tovrask::Bravadon::Views::ScrollableLeaderboardUiView* leaderboardUiView MEMBER leaderboardUiView REQUIRED)
    Q_PROPERTY(Host::TextComponent* searchingText MEMBER searchingText REQUIRED)
    Q_PROPERTY(Host::TextComponent* hintLabel MEMBER hintLabel REQUIRED)
    Q_PROPERTY(Host::Director* matchmakingIntroDirector MEMBER matchmakingIntroDirector REQUIRED)
    Q_PROPERTY(Host::Director* matchmakingTransitionDirector MEMBER matchmakingTransitionDirector REQUIRED)

public:
    Base::Event<> OnIntroAnimationCompleted;
    Base::Event<> OnTransitionAnimationCompleted;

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
    Views::TournamentAndLeagueHeaderUiView* tournamentAndLeagueHeaderUiView = nullptr;
    Views::BattleNumberUiView* battleNumberUiView = nullptr;
    ScrollableLeaderboardUiView* leaderboardUiView = nullptr;
    Host::TextComponent* searchingText = nullptr;
    Host::TextComponent* hintLabel = nullptr;
    Host::Director* matchmakingIntroDirector = nullptr;
    Host::Director* matchmakingTransitionDirector = nullptr;

    Subscriptions ends;
};

}
