#pragma once

#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Views/PreRegistration/PreRegistrationStateUiView.h"

namespace Tovrask::Bravadon::Controllers
{

// Offers a chest as a gift. The chest opens no matter how the player leaves this popup.
class PreRegistrationStateController : public StateController<Views::PreRegistrationStateUiView>
{
public:
    explicit PreRegistrationStateController(Controllers::Context& context);

protected:
    void OnCreate() override;
    void OnBackButtonPressed() override { Claim(); }

private:
    void Claim();
};

}
