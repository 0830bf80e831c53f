#pragma once

#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Controllers/SpecialOffers/SpecialOfferScreens.h"
#include "Tovrask.Bravadon.Views/SpecialOffers/SpecialOfferUiView.h"

namespace Tovrask::Bravadon::Controllers
{

// Advertises an offer on the home screen. For a starter pack, the button opens the shop. For a bundle, it opens the
// page with the bundle's packs.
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
    void ShowOffer(const Data::SpecialOfferData& offer);
    void OpenOffer();
};

}
