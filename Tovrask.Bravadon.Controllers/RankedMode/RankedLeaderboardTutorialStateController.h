#pragma once

#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Views/RankedMode/RankedSeasonUiViews.h"

namespace Tovrask::Bravadon::Controllers
{

class RankedLeaderboardTutorialStateController : public StateController<Views::RankedTutorialStateUiView>
{
public:
    explicit RankedLeaderboardTutorialStateController(Controllers::Context& context)
        : StateController(context, "RankedLeaderboardTutorialState", ScreenType::Transparent)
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
