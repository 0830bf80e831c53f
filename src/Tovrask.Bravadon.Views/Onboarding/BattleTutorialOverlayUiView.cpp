#include "Tovrask.Bravadon.Views/Onboarding/BattleTutorialOverlayUiView.h"

namespace Tovrask::Bravadon::Views
{

void BattleTutorialOverlayUiView::Show(const std::string& description)
{
    descriptionText->SetText(description);
    readingTime->PlayFromStart(); // While this timeline plays, ForceContinue does nothing.
    continueButton->OnClicked.Add([this] { ForceContinue(); });
    transitionOutDirector->OnPaused.Add( // This timeline pauses at its end.
        [this]
        {
            OnClose.Raise();
            Destroy();
        });
}

void BattleTutorialOverlayUiView::ForceContinue()
{
    if (!readingTime->IsPlaying())
        transitionOutDirector->Play();
}

}
