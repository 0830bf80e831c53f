#pragma once

#include "Tovrask.Bravadon.Controllers/Shop/GoodsLooks.h"
#include "Tovrask.Bravadon.Controllers/Shop/GoodsPopups.h"
#include "Tovrask.Bravadon.Controllers/Shop/ShopPopupController.h"

namespace Tovrask::Bravadon::Controllers
{

class ShopCharacterPopupStateController : public ShopPopupController<Views::ShopCharacterPopupStateUiView>
{
public:
    ShopCharacterPopupStateController(ShopCurrencyPopupStateArgs args, Controllers::Context& context);

    const ShopCurrencyPopupStateArgs StateArgs;

protected:
    void OnCreate() override;
    bool TryBuy() override;

private:
    void PresentPurchase(const Data::CurrencyPurchaseData& purchase);
};

class ShopChestPopupStateController : public ShopPopupController<Views::ShopChestPopupStateUiView>
{
public:
    ShopChestPopupStateController(ShopChestPopupStateArgs args, Controllers::Context& context);

    const ShopChestPopupStateArgs StateArgs;

protected:
    void OnCreate() override;
    bool TryBuy() override;
};

// Shows a chest whose content the player already has, and closes when the player continues.
State NewOpenedChestState(Context& context, ScreenStack::ScreenMachine& machine, const Config::ChestCatalogEntry& chest,
    std::vector<Data::GridReward> rewards, Data::RewardAnalyticsData analytics);

}
