#pragma once

#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Logic/Settings/RedeemCodeStateModel.h"
#include "Tovrask.Bravadon.Views/Settings/RedeemCodeStateUiView.h"

namespace Tovrask::Bravadon::Controllers
{

class RedeemCodeStateController : public StateController<Views::RedeemCodeStateUiView>
{
public:
    explicit RedeemCodeStateController(Controllers::Context& context);

    Logic::RedeemCodeStateModel Model;

protected:
    void OnCreate() override;
    void OnTransitionInCompleted() override;

private:
    void Claim(const std::string& code);
    void PresentRewards(const Logic::RedeemCodeStateModel::Presents& presents);
};

}
