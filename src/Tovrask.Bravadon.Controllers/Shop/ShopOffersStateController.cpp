#include "Tovrask.Bravadon.Controllers/Shop/ShopOffersStateController.h"

#include "Tovrask.Bravadon.Config/Shop/ShopOfferConfigs.h"
#include "Tovrask.Bravadon.Controllers/DailyDeals/ShopDailyDealsOfferController.h"
#include "Tovrask.Bravadon.Controllers/Shop/ShopBattlePassOfferController.h"
#include "Tovrask.Bravadon.Controllers/SpecialOffers/SpecialOfferCellControllers.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/DailyDeals/DailyDealRules.h"
#include "Tovrask.Bravadon.Logic/Resetters/Resetter.h"

namespace Tovrask::Bravadon::Controllers
{

ShopOffersStateController::ShopOffersStateController(ShopStateArgs args, Controllers::Context& context)
    : ShopStateController(context, "ShopOffersState", std::move(args)), Model(context.User, context.Application)
{
}

Task<> ShopOffersStateController::LoadAsync()
{
    co_await ShopStateController::LoadAsync();
    const auto& config = GetStateAsset<Config::ShopOfferStateConfig>();
    auto cells = ShopDailyDealsOfferController::GetViews(
        *config.dailyDealsConfig, Model.GetAvailableDailyDeals(*config.leaguesOrderConfig));
    cells.push_back({config.battlePassConfig->offerPrefab});
    co_await MakeViewsAheadAsync(&AssetFactory(), std::move(cells));
}

void ShopOffersStateController::OnCreate()
{
    ShopStateController::OnCreate();
    CreateOffers();
    Model.ClearStarterPackNotification(); // The player now sees the starter packs.
    PlayHubMusic();
}

// When the player closes the message that a deal has ended, the page shows the new deals.
void ShopOffersStateController::OnBringToFront()
{
    ShopStateController::OnBringToFront();
    RenewDailyDeals();
}

void ShopOffersStateController::RenewDailyDeals()
{
    if (!dailyDeals)
        return;
    // All deals change at the same time, so it is sufficient to check the first deal.
    if (Logic::IsDailyDealOfToday(*shownDeals.front(), *Context().User.CurrentPlayer()))
        return;

    Need(Context().Resetter).TryReset(); // The countdown may end before the daily reset has run.
    Scroller().Remove(*dailyDeals);
    CreateDailyDeals();
    Scroller().ReloadData();
}

void ShopOffersStateController::CreateOffers()
{
    const auto& config = GetStateAsset<Config::ShopOfferStateConfig>();
    if (const auto pass = Model.TryGetBattlePassOffer())
        RemoveWhenOver(Scroller().Add<ShopBattlePassOfferController>(*config.battlePassConfig, pass));
    if (!Model.IsBattlePassIapAvailable())
        Scroller().AddText(*config.shopNoInternetOfferConfig);

    for (const auto& starterPack : Model.GetStarterPacks())
        Guard([&] { CreateStarterPackOffer(starterPack); }); // A pack that cannot be shown is reported and left out.

    CreateDailyDeals();
    Scroller().ReloadData();
}

void ShopOffersStateController::CreateDailyDeals()
{
    const auto& config = GetStateAsset<Config::ShopOfferStateConfig>();
    shownDeals = Model.GetAvailableDailyDeals(*config.leaguesOrderConfig);
    dailyDeals = nullptr;
    if (shownDeals.empty())
        return;

    dailyDeals = &Scroller().Add<ShopDailyDealsOfferController>(
        *config.dailyDealsConfig, *config.shopCurrencyConfig, shownDeals);
    // A popup above this page may still belong to an old deal, so the new deals wait until the popup has closed.
    dailyDeals->OnShopRefreshRequested.Add([this] { WhenInFront([this] { RenewDailyDeals(); }); });
}

void ShopOffersStateController::CreateStarterPackOffer(
    const std::shared_ptr<Data::ShopSpecialOfferStarterPackData>& starterPack)
{
    const auto& config = GetStateAsset<Config::ShopOfferStateConfig>();
    RemoveWhenOver(Scroller().Add<ShopStarterPackOfferController>(
        *config.shopStarterPackOfferConfig, *config.specialOffersDefaultConfig, starterPack));
}

// Removes the offer when its countdown ends. While another screen covers this page, the countdown is paused, so the
// player can finish a purchase.
void ShopOffersStateController::RemoveWhenOver(ShopOfferController& offer)
{
    offer.OnShopRefreshRequested.Add(
        [this, &offer]
        {
            Scroller().Remove(offer);
            Scroller().ReloadData();
        });
}

State NewShopOffersState(Context& context, ShopStateArgs args)
{
    return std::make_shared<ShopOffersStateController>(std::move(args), context);
}

}
