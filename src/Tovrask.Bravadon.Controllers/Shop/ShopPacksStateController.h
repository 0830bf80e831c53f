#pragma once

#include "Tovrask.Bravadon.Controllers/Shop/ShopStateController.h"

namespace Tovrask::Bravadon::Controllers
{

// The bundles among the special offers. They may have ended or sold out whenever the page is in front again.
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
