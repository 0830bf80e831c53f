#pragma once

#include "Tovrask.Bravadon.Controllers/Purchasing/PurchaseScreens.h"
#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Data/Shop/PurchaseData.h"

namespace Tovrask::Bravadon::Controllers
{

// Waits as long as the store takes: the player may be typing a card's number.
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

    void Await(Event<Outcome>& event, const InAppPurchaseBuyStateArgs::Callback& callback);
    void TryClose();

    std::function<void()> tellOutcome; // None until there is one.
    Data::PurchaseNotice notice{};     // The player reads it before the screen closes.
};

}
