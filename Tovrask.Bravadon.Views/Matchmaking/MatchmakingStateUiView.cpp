#include "Tovrask.Bravadon.Views/Matchmaking/MatchmakingStateUiView.h"

namespace Tovrask::Bravadon::Views
{

void MatchmakingStateUiView::OnCreated()
{
    BaseStateUiView::OnCreated();
    matchmakingIntroDirector->Expect().End();
    matchmakingTransitionDirector->Expect().End();
    ends.push_back(matchmakingIntroDirector->OnStopped.Subscribe([this] { OnIntroAnimationCompleted.Raise(); }));
    ends.push_back(
        matchmakingTransitionDirector->OnStopped.Subscribe([this] { OnTransitionAnimationCompleted.Raise(); }));
}

}
