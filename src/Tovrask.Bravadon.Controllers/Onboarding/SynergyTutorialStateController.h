#pragma once

#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Views/Onboarding/SynergyTutorialStateUiView.h"

namespace Tovrask::Bravadon::Controllers
{

class SynergyTutorialStateController : public StateController<Views::SynergyTutorialStateUiView>
{
public:
    explicit SynergyTutorialStateController(Controllers::Context& context);

protected:
    void OnCreate() override;
    void OnTransitionInCompleted() override;

private:
    void OnComplete();

    bool isSpeechQueued = false;
};

}
