#include "Tovrask.Bravadon.Views/Onboarding/TutorialHeroSelectionStateUiView.h"

namespace Tovrask::Bravadon::Views
{

void TutorialHeroSelectionStateUiView::OnCreated()
{
    BaseStateUiView::OnCreated();
    for (const int number : {1, 2})
    {
        Choice(number).OnClicked().Add(
            [this, number]
            {
                Choice(number).PickTimeline().PlayFromStart();
                OnHeroButtonClicked.Raise(number);
            });
        Choice(number).PickTimeline().OnPaused.Add([this] { OnSceneTransitionCompleted.Raise(); });
    }
}

}
