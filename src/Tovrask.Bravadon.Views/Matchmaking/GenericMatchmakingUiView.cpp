#include "Tovrask.Bravadon.Views/Matchmaking/GenericMatchmakingUiView.h"

namespace Tovrask::Bravadon::Views
{

void GenericMatchmakingUiView::OnCreated()
{
    SceneObject::OnCreated();
    matchmakingIntroDirector->MustHave().End(); // needed by OnIntroAnimationCompleted
    matchmakingTransitionDirector->MustHave().Signal(*this, "MatchmakingTransitionCompletedSignal");
    matchmakingLeaderboardSearchingTransitionDirector->MustHave().Signal(*this, "MatchmakingTransitionCompletedSignal");
}

void GenericMatchmakingUiView::Initialize(const std::string& searching, const std::string& hint)
{
    searchingText->SetText(searching);
    hintLabel->SetText(hint);
}

void GenericMatchmakingUiView::ShowRankedPlayer(
    const Data::PlayerAvatarViewData& avatar, const Config::RankViewConfig* rank)
{
    if (playerAvatarUiView)
        playerAvatarUiView->RefreshAvatar(avatar);
    if (rankedBordersUiView)
        rankedBordersUiView->SetRankedDecorationSprites(rank);
    if (tournamentFlagsView)
        tournamentFlagsView->SetDecorationsActiveState(true, false);
}

void GenericMatchmakingUiView::StartTransitionAnimation(bool showSingleOpponent)
{
    (showSingleOpponent ? matchmakingLeaderboardSearchingTransitionDirector : matchmakingTransitionDirector)
        ->PlayFromStart();
}

}
