#include "Tovrask.Bravadon.Views/Matchmaking/MatchmakingStateUiView.h"

namespace Tovrask::Bravadon::Views
{

void MatchmakingStateUiView::OnCreated()
{
    BaseStateUiView::OnCreated();
    matchmakingIntroDirector->Expect().End();
    matchmakingTransitionDirector->Expect().End();
}

}
