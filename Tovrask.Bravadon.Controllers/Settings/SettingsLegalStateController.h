#pragma once

#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Views/Settings/SettingsLegalStateUiView.h"

namespace Tovrask::Bravadon::Controllers
{

class SettingsLegalStateController : public StateController<Views::SettingsLegalStateUiView>
{
public:
    explicit SettingsLegalStateController(Controllers::Context& context);

protected:
    void OnCreate() override;

private:
    void ShowNotice(int index);
};

}
