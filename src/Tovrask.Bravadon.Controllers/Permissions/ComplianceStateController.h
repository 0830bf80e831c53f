#pragma once

#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"

namespace Tovrask::Bravadon::Controllers
{

// Stays until the device has the player's answer.
class ComplianceStateController : public StateController<Views::BaseStateUiView>
{
public:
    ComplianceStateController(Controllers::Context& context, bool isPreferenceMode);

    const bool IsPreferenceMode; // The player changes earlier answers.

protected:
    void OnCreate() override;
};

}
