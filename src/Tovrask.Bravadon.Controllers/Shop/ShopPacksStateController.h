#pragma once

#include "Tovrask.Bravadon.Controllers/Shop/ShopStateController.h"

namespace Tovrask::Bravadon::Controllers
{

// The page with the special offers that are bundles. A tap on a bundle opens another page, which sells its packs. Each
// time this page comes to the front, some bundles may have ended or sold out.
class ShopPacksStateController : public ShopStateController
{
public:
    ShopPacksStateController(ShopStateArgs args, Controllers::Context& context);

    Logic::ShopPacksStateModel Model;
    Logic::ShopStateModel& ShopModel() override { return Model; }

protected:
    void OnCreate() override;
    void OnBringToFront() override;

private:
    void CreateOffers();
    void CreateBundleOffer(const std::shared_ptr<Data::ShopSpecialOfferBundleData>& bundle);
};

}
