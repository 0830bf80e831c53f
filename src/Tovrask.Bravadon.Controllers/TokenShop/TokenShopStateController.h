#pragma once

#include "Tovrask.Bravadon.BackendConfigs/TokenShop/TokenShopBackendConfig.h"
#include "Tovrask.Bravadon.Controllers/Navigation/ITabNavigation.h"
#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Controllers/Shop/ShopScrollerController.h"
#include "Tovrask.Bravadon.Controllers/TokenShop/TokenShopScreens.h"
#include "Tovrask.Bravadon.Views/TokenShop/TokenShopUiViews.h"

namespace Tovrask::Bravadon::Controllers
{

// Sells the offers of the current cycle for tokens.
class TokenShopStateController : public StateController<Views::TokenShopStateUiView>, public ITabNavigation
{
public:
    TokenShopStateController(Controllers::Context& context, TokenShopStateArgs args);

    const TokenShopStateArgs StateArgs;

    ShopScrollerController& ShopScroller() { return scroller.value(); }

    TabFamily GetNavigationType() const override { return TabFamily::Events; }
    std::optional<Data::NavigationalSettings> NavigationalSettings() override { return Data::OnlyBackButton(); }
    std::optional<Data::CurrencyStatusSettings> CurrencyStatusSettings() override;

protected:
    Task<> LoadAsync() override;
    void OnCreate() override;
    void OnBringToFront() override;
    void OnDestroy() override;

private:
    void CreateOffers();
    void AddChests();
    void OpenGemPacks();
    void CloseState();

    Ref<BackendConfigs::TokenShopBackendConfig> cycle; // the cycle for which the offers were created
    std::optional<ShopScrollerController> scroller;
};

}
