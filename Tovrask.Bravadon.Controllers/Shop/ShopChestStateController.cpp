#include "Tovrask.Bravadon.Controllers/Shop/ShopChestStateController.h"

#include "Tovrask.Bravadon.Config/Shop/ShopOfferConfigs.h"

namespace Tovrask::Bravadon::Controllers
{

ShopChestStateController::ShopChestStateController(ShopStateArgs args, Controllers::Context& context)
    : ShopStateController(context, "ShopChestState", std::move(args)), Model(context.User, context.Application)
{
}

void ShopChestStateController::OnCreate()
{
    ShopStateController::OnCreate();
    CreateOffers();
    PlayHubMusic();
}

void ShopChestStateController::CreateOffers()
{
    const auto& config = GetStateAsset<Config::ShopChestStateConfig>();
    const auto chests = Model.GenerateChestSection();
    if (chests.empty())
        Scroller().AddText(*config.chestsNotAvailableTextConfig);

    Scroller().ReloadData();
}

State NewShopChestState(Context& context, ShopStateArgs args)
{
    return std::make_shared<ShopChestStateController>(std::move(args), context);
}

}
