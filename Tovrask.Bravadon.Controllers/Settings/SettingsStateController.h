#pragma once

#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Logic/Settings/SettingsStateModel.h"
#include "Tovrask.Bravadon.Views/Settings/SettingsStateUiView.h"

namespace Tovrask::Bravadon::Controllers
{

class SettingsStateController : public StateController<Views::SettingsStateUiView>
{
public:
    explicit SettingsStateController(Controllers::Context& context);

protected:
    void OnCreate() override;
    void OnDestroy() override;

private:
    Logic::SettingsStateModel model;
};

}
