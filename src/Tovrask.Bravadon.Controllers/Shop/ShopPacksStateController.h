#pragma once

#include "Tovrask.Bravadon.Controllers/Shop/ShopStateController.h"

namespace Tovrask::Bravadon::Controllers
{

// The page with the special offers that are bundles. Each time the page comes to the front, some of them may have ended
// or sold out.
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
};

}
