#pragma once

#include "Tovrask.Bravadon.Controllers/RankedMode/RankedScreens.h"
#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Logic/RankedMode/RankChangeStateModel.h"
#include "Tovrask.Bravadon.Views/RankedMode/RankChangeStateUiView.h"
#include "Tovrask.Bravadon.Views/RankedMode/RankedSeasonUiViews.h"

namespace Tovrask::Bravadon::Controllers
{

class RankChangeStateController : public StateController<Views::RankChangeStateUiView>
{
public:
    RankChangeStateController(Controllers::Context& context, RankChangeStateArgs args);

    const RankChangeStateArgs StateArgs;
    const Logic::RankChangeStateModel& Model() const { return model.value(); }

protected:
    void OnCreate() override;
    void OnDestroy() override;
    void OnBackButtonPressed() override;

private:
    void ShowRanks();
    void PlayBar(const Logic::RankChangeStateModel::Bar& bar) { UiView().PlayBar(bar.span, bar.from, bar.to); }
    void OnProgressBarTimelineEnded();
    void CloseState();

    std::optional<Logic::RankChangeStateModel> model;
    bool shouldModifyVolume = false;
};

// A screen with a large badge that flies to the small badge on the screen below.
class RankedBadgeFlyInStateController : public StateController<Views::RankedBadgeFlyInStateUiView>
{
public:
    RankedBadgeFlyInStateController(Controllers::Context& context, SmallRankBadge smallBadge);

protected:
    void OnCreate() override;
    void OnTransitionInCompleted() override;

private:
    const SmallRankBadge smallBadge;
};

}
