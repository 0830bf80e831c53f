#pragma once

#include "Tovrask.Bravadon.Controllers/Navigation/ITabNavigation.h"
#include "Tovrask.Bravadon.Controllers/Vault/VaultPurchaseStateControllers.h"
#include "Tovrask.Bravadon.Controllers/Vault/VaultScreens.h"
#include "Tovrask.Bravadon.Logic/Vault/VaultStateModel.h"
#include "Tovrask.Bravadon.Views/Vault/VaultStateWorldView.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Controllers
{

// Shows the dragon's hoard. After a purchase, the dragon is fought, and the purchased goods are shown one by one.
class VaultStateController : public StateController<Views::VaultStateUiView, Views::VaultStateWorldView>,
                             public ITabNavigation
{
public:
    VaultStateController(Controllers::Context& context, VaultStateArgs args);

    const VaultStateArgs StateArgs;

    const Logic::VaultStateModel& Model() const { return model.value(); }

    TabFamily GetNavigationType() const override { return TabFamily::Shop; }
    bool ShouldShowTabsNavigationBar() const override { return !isBought; }
    std::optional<Data::NavigationalSettings> NavigationalSettings() override;
    std::optional<Data::CurrencyStatusSettings> CurrencyStatusSettings() override;

protected:
    void OnCreate() override;
    void OnBringToFront() override;
    void OnSendToBack() override;
    void OnDestroy() override;
    void OnBackButtonPressed() override;

private:
    void ListenToView();
    void ShowMilestones();
    void ShowOffers();
    void SkipIntroTimelines();
    VaultOffer GetOffer(bool isPremium);
    AssetReference GetChestSprite();
    void HandlePurchase(bool isPremium, const Presents& presents);
    void PresentRewards(const Presents& presents);

    std::optional<Logic::VaultStateModel> model;
    std::vector<Data::VaultMilestoneViewData> reachedMilestones;
    bool isBought = false;
    bool hasPresentedRewards = false;
    ScreenStack::LockHandle touchLock; // held during the fight with the dragon
};

}
