#pragma once

#include "Tovrask.Bravadon.Controllers/Purchasing/PurchaseScreens.h"
#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Data/Shop/PurchaseData.h"

namespace Tovrask::Bravadon::Controllers
{

// Waits for the store without a timeout, because the player may be typing the number of a card.
class InAppPurchaseBuyStateController : public StateController<Views::BaseStateUiView>
{
public:
    InAppPurchaseBuyStateController(InAppPurchaseBuyStateArgs args, Controllers::Context& context);

    const InAppPurchaseBuyStateArgs Args;

protected:
    void OnCreate() override;
    void OnTransitionInCompleted() override;

private:
    using Outcome = std::shared_ptr<const Data::PurchaseData>;

    void ListenForOutcome(Event<Outcome>& event, const InAppPurchaseBuyStateArgs::Callback& callback, bool bringsGoods);
    void TryClose();

    std::function<void()> reportOutcome; // empty until the outcome is known
    Data::PurchaseNotice notice{};       // shown to the player before the screen closes
};

}
