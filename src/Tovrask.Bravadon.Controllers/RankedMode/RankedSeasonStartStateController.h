#pragma once

#include "Tovrask.Bravadon.Controllers/RankedMode/RankedScreens.h"
#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Logic/RankedMode/RankedSeasonStartStateModel.h"
#include "Tovrask.Bravadon.Views/RankedMode/RankedSeasonUiViews.h"

namespace Tovrask::Bravadon::Controllers
{

class RankedSeasonStartStateController : public StateController<Views::RankedSeasonStartStateUiView>
{
public:
    RankedSeasonStartStateController(Controllers::Context& context, SmallRankBadge smallBadge);

    Event<> OnSeasonStarted;

protected:
    void OnCreate() override;
    void OnTransitionInCompleted() override;
    void OnBackButtonPressed() override;

private:
    Task<> SetupSeason();
    void StartSeason();

    const SmallRankBadge smallBadge;
    Logic::RankedSeasonStartStateModel model;
    bool isRequestRunning = false;
    bool hasStarted = false;
};

}
