#include "Tovrask.Bravadon.Views/Events/EventsEntryPointUiView.h"

namespace Tovrask::Bravadon::Views
{

void EventsEntryPointUiView::PlayUnlockAnimation()
{
    if (!unlockAnimation->IsPlaying())
        unlockAnimation->PlayFromStart();
}

void EventsEntryPointUiView::ShowGenericNotificationMessage(
    const std::string& text, const std::string& supplementaryText)
{
    genericNotification->ShowNotification(text, supplementaryText);
}

void EventsEntryPointUiView::OnCreated()
{
    SceneObject::OnCreated();
    // The build refuses a timeline that does not end by itself.
    unlockAnimation->MustHave().End();
    unlockAnimation->OnStopped.Add([this](Host::Director*) { OnUnlockAnimationFinished.Raise(); });
}

}
