#include "Tovrask.Bravadon.Controllers/Shop/ShopOffersStateController.h"

#include "Tovrask.Bravadon.Config/Shop/ShopOfferConfigs.h"

namespace Tovrask::Bravadon::Controllers
{

ShopOffersStateController::ShopOffersStateController(ShopStateArgs args, Controllers::Context& context)
    : ShopStateController(context, "ShopOffersState", std::move(args)), Model(context.User, context.Application)
{
}

void ShopOffersStateController::OnCreate()
{
    ShopStateController::OnCreate();
    CreateOffers();
    Model.ClearStarterPackNotification();
    PlayHubMusic();
}

void ShopOffersStateController::CreateOffers()
{
    const auto& config = GetStateAsset<Config::ShopOfferStateConfig>();
    if (!Model.IsBattlePassIapAvailable())
        Scroller().AddText(*config.shopNoInternetOfferConfig);

    Scroller().ReloadData();
}

State NewShopOffersState(Context& context, ShopStateArgs args)
{
    return std::make_shared<ShopOffersStateController>(std::move(args), context);
}

}
