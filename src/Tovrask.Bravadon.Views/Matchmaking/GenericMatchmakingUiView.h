#pragma once

#include "Host.Qt/Timelines/Director.h"
#include "Tovrask.Bravadon.Views/Avatars/PlayerAvatarBaseUiView.h"
#include "Tovrask.Bravadon.Views/Battles/BattleNumberUiView.h"
#include "Tovrask.Bravadon.Views/GameModes/GameModeSelectionRankedBordersUiView.h"
#include "Tovrask.Bravadon.Views/GameModes/TournamentEntryDecorationView.h"
#include "Tovrask.Bravadon.Views/Tournaments/ScrollableLeaderboardUiView.h"

namespace Tovrask::Bravadon::Views
{

// The search for opponents: first empty places and a hint, then the leaderboard.
class GenericMatchmakingUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    Event<Host::Director*>& OnIntroAnimationCompleted() { return matchmakingIntroDirector->OnStopped; }
    Event<> OnTransitionAnimationCompleted;
    Event<> OnInfoButtonOpenRequestedReceived;

    Host::SceneObject& HeaderPlace() const { return *headerPlace; }
    Views::BattleNumberUiView& BattleNumberUiView() const { return *battleNumberUiView; }
    ScrollableLeaderboardUiView& LeaderboardUiView() const { return *leaderboardUiView; }

    void Initialize(const std::string& searching, const std::string& hint);
    // Does nothing if the view has no parts for ranked mode.
    void ShowRankedPlayer(const Data::PlayerAvatarViewData& avatar, const Config::RankViewConfig* rank);
    void StartIntroAnimation() { matchmakingIntroDirector->PlayFromStart(); }
    void StartTransitionAnimation(bool showSingleOpponent);

    // Called by the timelines of the transitions.
    Q_INVOKABLE void MatchmakingTransitionCompletedSignal() { OnTransitionAnimationCompleted.Raise(); }
    Q_INVOKABLE void ShowInfoButtonRequestedSignalReceived() { OnInfoButtonOpenRequestedReceived.Raise(); }

protected:
    void OnCreated() override;

private:
    HOST_PART(SceneObject, headerPlace)
    VIEW_PART(BattleNumberUiView, battleNumberUiView)
    VIEW_PART(ScrollableLeaderboardUiView, leaderboardUiView)
    HOST_PART(TextComponent, searchingText)
    HOST_PART(TextComponent, hintLabel)
    HOST_PART(Director, matchmakingIntroDirector)
    HOST_PART(Director, matchmakingTransitionDirector)
    HOST_PART(Director, matchmakingLeaderboardSearchingTransitionDirector) // reveals the first opponent

    // Only for ranked mode.
    OPTIONAL_VIEW_PART(PlayerAvatarBaseUiView, playerAvatarUiView)
    OPTIONAL_VIEW_PART(GameModeSelectionRankedBordersUiView, rankedBordersUiView)
    OPTIONAL_VIEW_PART(TournamentEntryDecorationView, tournamentFlagsView)
};

}
