#pragma once

#include "Tovrask.Bravadon.Controllers/Shop/ShopStateController.h"
#include "Tovrask.Bravadon.Controllers/SpecialOffers/SpecialOfferScreens.h"
#include "Tovrask.Bravadon.Logic/SpecialOffers/SpecialOfferStateModels.h"

namespace Tovrask::Bravadon::Controllers
{

// A page of the shop with the packs of a bundle. It closes when the bundle is no longer on sale.
class OfferTierStateController : public ShopStateController
{
public:
    OfferTierStateController(const OfferTierStateArgs& args, Controllers::Context& context);

    Logic::OfferTierStateModel Model;
    Logic::ShopStateModel& ShopModel() override { return Model; }

protected:
    Task<> LoadAsync() override;
    void OnCreate() override;
    void OnTransitionInCompleted() override;

private:
    void ShowPacks();
    void UpdateOffer();
    void CloseIfGone();
};

}
