#pragma once

#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Views/Purchasing/IapTokensReceivedPopupStateUiView.h"

namespace Tovrask::Bravadon::Controllers
{

class IapTokensReceivedPopupStateController : public StateController<Views::IapTokensReceivedPopupStateUiView>
{
public:
    IapTokensReceivedPopupStateController(Controllers::Context& context, int rewardedTokens, AssetReference pile);

    const int RewardedTokens;

protected:
    void OnCreate() override;

private:
    const AssetReference pile; // the picture of the tokens; if empty, a pile of medium size is shown
};

}
