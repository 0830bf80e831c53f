#pragma once

#include "Tovrask.Bravadon.Controllers/Shop/ShopStateController.h"

namespace Tovrask::Bravadon::Controllers
{

class ShopChestStateController : public ShopStateController
{
public:
    ShopChestStateController(ShopStateArgs args, Controllers::Context& context);

    Logic::ShopChestStateModel Model;
    Logic::ShopStateModel& ShopModel() override { return Model; }

protected:
    Task<> LoadAsync() override;
    void OnCreate() override;

private:
    void CreateOffers();
};

}
