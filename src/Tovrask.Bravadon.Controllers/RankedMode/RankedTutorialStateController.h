#pragma once

#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Views/RankedMode/RankedSeasonUiViews.h"

namespace Tovrask::Bravadon::Controllers
{

// Explains ranked play or its leaderboard once.
class RankedTutorialStateController : public StateController<Views::RankedTutorialStateUiView>
{
public:
    RankedTutorialStateController(Controllers::Context& context, std::string id)
        : StateController(context, std::move(id), ScreenType::Transparent)
    {
    }

protected:
    void OnCreate() override
    {
        StateController::OnCreate();
        Listen(UiView().OnContinueButtonClicked(), [this] { PopState(); });
    }
};

}
