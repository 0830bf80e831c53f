#pragma once

#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Views/Onboarding/ChampionIntroductionTutorialStateUiView.h"

namespace Tovrask::Bravadon::Controllers
{

// Shows the champions that come with the player's hero. The screen closes itself after the dialog about them.
class ChampionIntroductionTutorialStateController
    : public StateController<Views::ChampionIntroductionTutorialStateUiView>
{
public:
    explicit ChampionIntroductionTutorialStateController(Controllers::Context& context);

protected:
    void OnCreate() override;
    void OnIdle() override;

private:
    bool shouldShowSpeech = true;
};

}
