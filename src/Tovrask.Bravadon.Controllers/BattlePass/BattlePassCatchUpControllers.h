#pragma once

#include "Tovrask.Bravadon.Controllers/Countdowns/CountdownTimerController.h"
#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Views/BattlePass/BattlePassPopupUiViews.h"

namespace Tovrask::Bravadon::Controllers
{

// A banner that appears near the end of a season. Quests can then give more points than usual if the player has the
// premium pass.
class BattlePassCatchUpBannerController
{
public:
    // All arguments except the view must outlive this object.
    BattlePassCatchUpBannerController(Views::BattlePassCatchUpBannerUiView& uiView, IStateBase& parentState,
        Controllers::Context& context, Timers::ITimerFactory& timerFactory);

    bool OpensPurchasePopup = true; // If false, the owner sells the pass when OnButtonClicked is raised.
    Event<> OnButtonClicked;
    Event<> OnBattlePassPurchased;
    Event<> OnSeasonEnded;

    void Show(const std::string& localizationKey);
    void Hide();
    // shows the banner if the catch-up is active, and hides it otherwise
    void ShowWhileActive(const std::string& freeKey, const std::string& premiumKey);

private:
    const Host::ScenePointer<Views::BattlePassCatchUpBannerUiView> uiView;
    Controllers::Context& context;
    Timers::ITimerFactory& timerFactory;
    std::optional<CountdownTimerController> countdown;
    Subscriptions subscriptions;
};

class BattlePassCatchUpPopupStateController : public StateController<Views::BattlePassCatchUpPopupStateUiView>
{
public:
    explicit BattlePassCatchUpPopupStateController(Controllers::Context& context);

protected:
    void OnCreate() override;

private:
    void OfferPremium();
};

class BattlePassCatchUpBoosterPopupStateController
    : public StateController<Views::BattlePassCatchUpBoosterPopupStateUiView>
{
public:
    explicit BattlePassCatchUpBoosterPopupStateController(Controllers::Context& context);

protected:
    void OnCreate() override;
};

}
