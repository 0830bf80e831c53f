#include "Tovrask.Bravadon.Controllers/Onboarding/BattleTutorialOverlayController.h"

#include "Host/Platform.h"
#include "Tovrask.Bravadon.Views/Battles/BattleStateUiView.h"
#include "Tovrask.Bravadon.Views/Onboarding/BattleTutorialOverlayUiView.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Controllers
{

void BattleTutorialOverlayController::ForceContinue() const { uiView->ForceContinue(); }

Task<> BattleTutorialOverlayController::ShowOverlay(std::string textKey)
{
    // The battle pauses until this function ends.
    const Host::TimeScaleOverride pause = Host::Platform::Current().frames.Scale().Override(0);
    const TaskSource<> closeSignal;
    uiView = &battleView.InstantiateTutorialOverlay();
    uiView->OnClose.Add([closeSignal] { closeSignal.SetResult(); });
    uiView->Show(Localizer::Instance().GetText(textKey));
    co_await closeSignal.GetTask();
}

}
