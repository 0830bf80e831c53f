#pragma once

#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Views/Onboarding/IntroCinematicStateUiView.h"
#include "Tovrask.ScreenStack/Locker.h"

namespace Tovrask::Bravadon::Controllers
{

// Tells a new player the story so far, in a few pictures.
class IntroCinematicStateController : public StateController<Views::IntroCinematicStateUiView>
{
public:
    explicit IntroCinematicStateController(Controllers::Context& context);

    Event<int> OnPassCinematicStep; // with the index of the step that the player has finished

    void Skip() { OpenTutorial(); }

protected:
    void OnCreate() override;
    void OnDestroy() override;
    void OnTransitionOutStarted() override;
    void OnBackButtonPressed() override { Continue(); }

private:
    void PlayStep();
    void Continue();
    void OpenTutorial();

    int currentStep = 0;
    ScreenStack::LockHandle touchLock;
};

}
