#pragma once

#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Controllers/SpecialOffers/SpecialOfferScreens.h"

namespace Tovrask::Bravadon::Data
{
struct PurchaseData;
}

namespace Tovrask::Bravadon::Controllers
{

// Buys one pack. The screens that show the rewards then replace this screen.
class SpecialOfferPurchaseStateController : public StateController<Views::BaseStateUiView>
{
public:
    SpecialOfferPurchaseStateController(SpecialOfferPurchaseStateArgs args, Controllers::Context& context);

    const SpecialOfferPurchaseStateArgs StateArgs;

protected:
    void OnTransitionInCompleted() override;

private:
    void Buy();
    void PresentRewards(const Data::PurchaseData& purchase);

    bool hasAskedStore = false;
};

}
