#pragma once

#include "Tovrask.Bravadon.Controllers/Rewards/RewardGridController.h"
#include "Tovrask.Bravadon.Controllers/Rewards/RewardScreens.h"
#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Views/Chests/ChestStateUiView.h"

namespace Tovrask::Bravadon::Controllers
{

class ChestStateController : public StateController<Views::ChestStateUiView>
{
public:
    ChestStateController(ChestStateArgs args, Controllers::Context& context);

    const ChestStateArgs Args;

    const Logic::ChestStateModel& Model() const { return model.value(); }
    std::optional<Data::NavigationalSettings> NavigationalSettings() override { return {{.HideNavigationBar = true}}; }
    std::optional<Data::CurrencyStatusSettings> CurrencyStatusSettings() override { return Data::NoCurrencyBar(); }

protected:
    void OnCreate() override;
    void OnDestroy() override;
    void OnBackButtonPressed() override;

private:
    void Open();

    std::optional<Logic::ChestStateModel> model;
    std::optional<RewardGridController> grid;
};

}
