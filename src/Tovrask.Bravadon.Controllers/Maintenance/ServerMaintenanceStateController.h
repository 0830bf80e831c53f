#pragma once

#include "Tovrask.Bravadon.Controllers/Maintenance/MaintenanceScreens.h"
#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Logic/Maintenance/ServerMaintenanceStateModel.h"
#include "Tovrask.Bravadon.Views/Maintenance/ServerMaintenanceStateUiView.h"

namespace Tovrask::Bravadon::Controllers
{

// Counts down to the end of a maintenance, or gives the reward for one that is over.
class ServerMaintenanceStateController : public StateController<Views::ServerMaintenanceStateUiView>
{
public:
    ServerMaintenanceStateController(ServerMaintenanceStateArgs args, Controllers::Context& context);

    Logic::ServerMaintenanceStateModel& Model() { return model; }

    std::optional<Data::NavigationalSettings> NavigationalSettings() override { return {{.HideNavigationBar = true}}; }
    std::optional<Data::CurrencyStatusSettings> CurrencyStatusSettings() override { return Data::NoCurrencyBar(); }

protected:
    void OnCreate() override;
    void OnBackButtonPressed() override { Close(); }

private:
    void StartCountdown();
    void Retry();
    void Close();

    const ServerMaintenanceStateArgs args;
    Logic::ServerMaintenanceStateModel model;
};

}
