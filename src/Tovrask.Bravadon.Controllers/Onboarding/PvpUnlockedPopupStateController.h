#pragma once

#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Logic/Onboarding/PvpUnlockedPopupModel.h"
#include "Tovrask.Bravadon.Views/Onboarding/PvpUnlockedPopupStateUiView.h"

namespace Tovrask::Bravadon::Controllers
{

// Asks for the player's name and leads to the first tournament. The player cannot leave the popup in any other way.
class PvpUnlockedPopupStateController : public StateController<Views::PvpUnlockedPopupStateUiView>
{
public:
    explicit PvpUnlockedPopupStateController(Controllers::Context& context);

    Event<> PlayerNameEntered;
    Event<> TournamentEntered;

protected:
    void OnCreate() override;
    void OnIdle() override;
    void OnBackButtonPressed() override;

private:
    void OnClickEnter();

    Logic::PvpUnlockedPopupModel model;
};

}
