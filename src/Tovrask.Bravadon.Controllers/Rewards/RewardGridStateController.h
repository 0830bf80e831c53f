#pragma once

#include "Tovrask.Bravadon.Controllers/Rewards/RewardGridController.h"
#include "Tovrask.Bravadon.Controllers/Rewards/RewardScreens.h"
#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Views/Rewards/RewardGridUiView.h"

namespace Tovrask::Bravadon::Controllers
{

class RewardGridStateController : public StateController<Views::RewardGridStateUiView>
{
public:
    RewardGridStateController(RewardGridStateArgs args, Controllers::Context& context);

    const RewardGridStateArgs Args;

    const Logic::RewardGridModel& Model() const { return model.value(); }
    std::optional<Data::NavigationalSettings> NavigationalSettings() override { return {{.HideNavigationBar = true}}; }
    std::optional<Data::CurrencyStatusSettings> CurrencyStatusSettings() override { return Data::NoCurrencyBar(); }

protected:
    void OnCreate() override;
    void OnDestroy() override;
    void OnBackButtonPressed() override;

private:
    std::optional<Logic::RewardGridModel> model;
    std::optional<RewardGridController> grid;
};

}
