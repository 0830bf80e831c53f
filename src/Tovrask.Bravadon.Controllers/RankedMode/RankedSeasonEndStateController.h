#pragma once

#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Logic/RankedMode/RankedSeasonEndStateModel.h"
#include "Tovrask.Bravadon.Views/RankedMode/RankedSeasonUiViews.h"

namespace Tovrask::Bravadon::Controllers
{

// The player gets the season's chests as soon as this screen opens. The screens after it only show them.
class RankedSeasonEndStateController : public StateController<Views::RankedSeasonEndStateUiView>
{
public:
    RankedSeasonEndStateController(Controllers::Context& context, std::string endingSeasonId);

    Logic::RankedSeasonEndStateModel Model;
    const Logic::SeasonRewards& Rewards() const { return rewards; }

protected:
    void OnCreate() override;
    void OnBackButtonPressed() override { PresentNextState(); }

private:
    void PresentNextState();

    Logic::SeasonRewards rewards;
};

class SeasonRewardsStateController : public StateController<Views::SeasonRewardsStateUiView>
{
public:
    SeasonRewardsStateController(
        Controllers::Context& context, const Config::RankCatalogEntry& lastRank, Logic::SeasonRewards rewards);

protected:
    void OnCreate() override;
    void OnBackButtonPressed() override { PresentRewards(); }

private:
    void PresentRewards();

    const Config::RankCatalogEntry& lastRank;
    const Logic::SeasonRewards rewards;
};

}
