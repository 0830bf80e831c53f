#pragma once

#include "Tovrask.Bravadon.Controllers/Shop/ShopPopupController.h"
#include "Tovrask.Bravadon.Controllers/Shop/ShopScreens.h"

namespace Tovrask::Bravadon::Controllers
{

class ShopCurrencyPopupStateController : public ShopPopupController<Views::ShopCurrencyPopupStateUiView>
{
public:
    ShopCurrencyPopupStateController(ShopCurrencyPopupStateArgs args, Controllers::Context& context);

    const ShopCurrencyPopupStateArgs StateArgs;

protected:
    void OnCreate() override;
    bool TryBuy() override;
};

}
