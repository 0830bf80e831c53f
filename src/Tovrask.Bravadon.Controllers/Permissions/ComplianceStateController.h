#pragma once

#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"

namespace Tovrask::Bravadon::Controllers
{

// Stays open until the player has answered the device's dialog.
class ComplianceStateController : public StateController<Views::BaseStateUiView>
{
public:
    ComplianceStateController(Controllers::Context& context, bool isPreferenceMode);

    const bool IsPreferenceMode; // true if the player changes earlier answers

protected:
    void OnCreate() override;
};

}
