#pragma once

#include "Tovrask.Bravadon.BackendConfigs/TokenShop/TokenShopBackendConfig.h"
#include "Tovrask.Bravadon.Controllers/Shop/ShopPopupController.h"
#include "Tovrask.Bravadon.Controllers/Shop/ShopScreens.h"
#include "Tovrask.Bravadon.Data/Rewards/RewardType.h"
#include "Tovrask.Bravadon.Views/TokenShop/TokenShopUiViews.h"

namespace Tovrask::Bravadon::Controllers
{

struct MysteryItemShopPopupStateArgs
{
    Ref<BackendConfigs::MysteryItemBonusPackBackendConfig> RewardConfig;
    Data::RewardType RewardType{}; // a champion or a hero
    Ref<Data::CurrencyData> PriceCurrency;
    std::function<bool()> CanBeHad;
    std::function<void(std::shared_ptr<const Data::CurrencyPurchaseData>)> OnBuySuccess;
    std::function<void()> OnLackCurrency;
};

// Sells cards of a random character. The character is chosen when the player pays, and is revealed on the reward grid.
class ShopMysteryItemPopupStateController : public ShopPopupController<Views::ShopMysteryItemPopupStateUiView>
{
public:
    ShopMysteryItemPopupStateController(MysteryItemShopPopupStateArgs args, Controllers::Context& context);

    const MysteryItemShopPopupStateArgs StateArgs;

protected:
    void OnCreate() override;
    bool TryBuy() override;

private:
    void ReplaceWithRewards(const Data::CurrencyPurchaseData& purchase);
};

}
