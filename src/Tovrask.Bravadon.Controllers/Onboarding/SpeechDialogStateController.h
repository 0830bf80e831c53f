#pragma once

#include "Host/TimeScale.h"
#include "Tovrask.Bravadon.Controllers/Onboarding/OnboardingScreens.h"
#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Logic/Onboarding/SpeechDialogStateModel.h"
#include "Tovrask.Bravadon.Views/Onboarding/SpeechDialogStateUiView.h"
#include "Tovrask.ScreenStack/Locker.h"

namespace Tovrask::Bravadon::Controllers
{

// Shows a few lines that one or more characters speak. Each line stays for a moment before a tap can close it.
class SpeechDialogStateController : public StateController<Views::SpeechDialogStateUiView>
{
public:
    static constexpr const char* StateName = "SpeechDialogState";

    SpeechDialogStateController(Controllers::Context& context, SpeechDialogStateArgs args);

    Event<const Data::DialogViewData&> OnPassDialog; // with the line that the player has just closed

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
