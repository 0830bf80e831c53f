#pragma once

#include "Tovrask.Bravadon.Controllers/Navigation/ITabNavigation.h"
#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Controllers/Shop/ShopScreens.h"
#include "Tovrask.Bravadon.Controllers/Shop/ShopScrollerController.h"
#include "Tovrask.Bravadon.Logic/Shop/ShopStateModels.h"
#include "Tovrask.Bravadon.Views/Shop/ShopListUiView.h"

namespace Tovrask::Bravadon::Controllers
{

// The base of the shop's pages. Each page adds offers to the scroller. Clicks on offers and purchases are reported to
// the page's model.
class ShopStateController : public StateController<Views::ShopStateUiView>, public ITabNavigation
{
public:
    const ShopStateArgs StateArgs;

    virtual Logic::ShopStateModel& ShopModel() = 0;

    TabFamily GetNavigationType() const override { return TabFamily::Shop; }
    bool ShouldShowTabsNavigationBar() const override { return !StateArgs.IsPopup; }
    std::optional<Data::NavigationalSettings> NavigationalSettings() override;
    std::optional<Data::CurrencyStatusSettings> CurrencyStatusSettings() override;

protected:
    ShopStateController(Controllers::Context& context, std::string id, ShopStateArgs args);

    ShopScrollerController& Scroller() { return scroller.value(); }
    void PlayHubMusic();

    void OnCreate() override;
    void OnTransitionInCompleted() override;
    void OnDestroy() override;

private:
    void Connect(ShopOfferController& offer);

    std::optional<ShopScrollerController> scroller;
};

}
