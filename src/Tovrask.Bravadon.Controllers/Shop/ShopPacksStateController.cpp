#include "Tovrask.Bravadon.Controllers/Shop/ShopPacksStateController.h"

#include "Tovrask.Bravadon.Config/Shop/ShopOfferConfigs.h"
#include "Tovrask.Bravadon.Controllers/SpecialOffers/SpecialOfferCellControllers.h"
#include "Tovrask.Bravadon.Logic/SpecialOffers/SpecialOffersProvider.h"

namespace Tovrask::Bravadon::Controllers
{

ShopPacksStateController::ShopPacksStateController(ShopStateArgs args, Controllers::Context& context)
    : ShopStateController(context, "ShopPacksState", std::move(args)), Model(context.User, context.Application)
{
}

void ShopPacksStateController::OnCreate()
{
    ShopStateController::OnCreate();
    PlayHubMusic();
}

void ShopPacksStateController::OnBringToFront()
{
    ShopStateController::OnBringToFront();
    CreateOffers();
}

void ShopPacksStateController::CreateOffers()
{
    const auto& config = GetStateAsset<Config::ShopPacksStateConfig>();
    const auto bundles = Model.GenerateSpecialOffersSection();
    Model.CloseAllShopPackNotifications(); // The player now sees the packs.

    Scroller().Clear();
    if (!Model.WasAnyPackGenerated())
        Scroller().AddText(*config.shopNoInternetOfferConfig);
    for (const auto& bundle : bundles)
        Guard([&] { CreateBundleOffer(bundle); }); // A bundle that cannot be shown is reported and left out.
    Scroller().ReloadData();
}

void ShopPacksStateController::CreateBundleOffer(const std::shared_ptr<Data::ShopSpecialOfferBundleData>& bundle)
{
    auto& offer = Scroller().Add<ShopSpecialOfferController>(GetStateAsset<Config::ShopPacksStateConfig>(), bundle);
    offer.OnShopRefreshRequested.Add([this] { CreateOffers(); }); // The page leaves out bundles that have ended.
}

State NewShopPacksState(Context& context, ShopStateArgs args)
{
    return std::make_shared<ShopPacksStateController>(std::move(args), context);
}

void PushCardShop(Context& context, IStateBase& screen, const std::string& characterId)
{
    Logic::SpecialOffersProvider offers(context.Application, *context.User.CurrentPlayer());
    const auto newPage =
        offers.AnySpecialOfferContainsRewardWithId(characterId) ? NewShopPacksState : NewShopChestState;
    screen.PushState(newPage(context, {.IsPopup = true, .SourceStateId = screen.Id()}));
}

}
