/*
 * Connects both heroes' buttons and timelines to the events of the screen. A click starts the
 * hero's timeline and reports the number at once. The end of the scene is reported later, when
 * that timeline pauses.
 */
#include "Tovrask.Bravadon.Views/Onboarding/TutorialHeroSelectionStateUiView.h"

namespace Tovrask::Bravadon::Views
{

void TutorialHeroSelectionStateUiView::OnCreated()
{
    BaseStateUiView::OnCreated();
    for (const int number : {1, 2})
    {
        TutorialHeroChoiceUiView& choice = Choice(number);
        choice.OnClicked().Add(
            [this, number, &choice]
            {
                choice.PickTimeline().PlayFromStart();
                OnHeroButtonClicked.Raise(number);
            });
        // This timeline pauses at its end.
        choice.PickTimeline().OnPaused.Add([this] { OnSceneTransitionCompleted.Raise(); });
    }
}

}
