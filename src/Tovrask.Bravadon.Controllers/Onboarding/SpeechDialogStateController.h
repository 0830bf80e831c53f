#pragma once

#include "Host/TimeScale.h"
#include "Tovrask.Bravadon.Controllers/Onboarding/OnboardingScreens.h"
#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Logic/Onboarding/SpeechDialogStateModel.h"
#include "Tovrask.Bravadon.Views/Onboarding/SpeechDialogStateUiView.h"
#include "Tovrask.ScreenStack/Locker.h"

namespace Tovrask::Bravadon::Controllers
{

// Somebody speaks a few lines. Each stays for a moment before a tap may pass it.
class SpeechDialogStateController : public StateController<Views::SpeechDialogStateUiView>
{
public:
    static constexpr const char* StateName = "SpeechDialogState";

    SpeechDialogStateController(Controllers::Context& context, SpeechDialogStateArgs args);

    Event<const Data::DialogViewData&> OnPassDialog; // with the line that is left

protected:
    void OnCreate() override;
    void OnDestroy() override;
    void OnBackButtonPressed() override { OnClickContinue(); }

private:
    void ShowDialog(float cooldownSeconds);
    void OnClickContinue();

    const SpeechDialogStateArgs stateArgs;
    std::optional<Logic::SpeechDialogStateModel> model;
    ScreenStack::LockHandle touchLock;
    Host::TimeScaleOverride pause;
};

}
