#pragma once

#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Controllers/SpecialOffers/SpecialOfferScreens.h"
#include "Tovrask.Bravadon.Views/SpecialOffers/SpecialOfferUiView.h"

namespace Tovrask::Bravadon::Controllers
{

// Advertises an offer at home: a starter pack leads to the shop, a bundle to its tiers.
class SpecialOfferPopupStateController : public StateController<Views::SpecialOfferPopupStateUiView>
{
public:
    SpecialOfferPopupStateController(SpecialOfferPopupStateArgs args, Controllers::Context& context);

    const SpecialOfferPopupStateArgs StateArgs;
    Event<> OnStarterPackButtonClicked;

protected:
    void OnCreate() override;

private:
    bool IsStarterPack() const;
    void OpenOffer();
};

}
