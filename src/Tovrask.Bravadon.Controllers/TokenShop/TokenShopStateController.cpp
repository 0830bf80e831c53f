#include "Tovrask.Bravadon.Controllers/TokenShop/TokenShopStateController.h"

#include "Tovrask.Bravadon.BackendConfigs/Shop/BonusPackBackendConfig.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Chests/ChestsCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Shop/ShopOfferConfigs.h"
#include "Tovrask.Bravadon.Config/Shop/ShopPopupStateConfigs.h"
#include "Tovrask.Bravadon.Controllers/Friends/FriendsScreens.h"
#include "Tovrask.Bravadon.Controllers/Home/HomeScreens.h"
#include "Tovrask.Bravadon.Controllers/Screens/ViewLoading.h"
#include "Tovrask.Bravadon.Controllers/Shop/ChestOfferControllers.h"
#include "Tovrask.Bravadon.Controllers/Shop/ShopScreens.h"
#include "Tovrask.Bravadon.Controllers/TokenShop/TokenShopOfferControllers.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/TokenShop/TokenShopData.h"
#include "Tovrask.Bravadon.Logic/TokenShop/TokenCycle.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Controllers
{

TokenShopStateController::TokenShopStateController(Controllers::Context& context, TokenShopStateArgs args)
    : StateController(context, "TokenShopState", ScreenType::Opaque), StateArgs(args)
{
    DbgButtonName = "NEXT";
}

std::optional<Data::CurrencyStatusSettings> TokenShopStateController::CurrencyStatusSettings()
{
    return {{
        .AllowCurrencyRedirects = !StateArgs.IsPopup,
        .StatusBackgroundImageVisible = true,
        .TokensVisible = true,
        .OnCloseButtonClicked = [this] { CloseState(); },
    }};
}

Task<> TokenShopStateController::LoadAsync()
{
    co_await StateController::LoadAsync();
    const auto tokenCycle = Logic::GetTokenCycle(Context().Application);
    if (!tokenCycle)
        co_return; // Without a cycle, the shop has no offers.

    const auto& config = GetStateAsset<Config::TokenShopStateConfig>();
    // In the catalog, all chests have the same offerPrefab.
    const auto& chestConfig = *Context().Application.Catalogs.ChestsCatalog->dailyChest->shopOfferConfig;
    std::vector<ViewOrder> cells{
        {.View = config.timerConfig->offerPrefab},
        {.View = config.featuredItemConfig->offerPrefab},
        {.View = config.mysteryItemConfig->offerPrefab},
        {.View = config.coinsConfig->offerPrefab, .Count = static_cast<int>(tokenCycle->CoinPacks.size())},
        {.View = chestConfig.offerPrefab, .Count = static_cast<int>(tokenCycle->FeaturedChests.size())},
    };
    co_await MakeViewsAheadAsync(&AssetFactory(), std::move(cells));
}

void TokenShopStateController::OnCreate()
{
    StateController::OnCreate();
    const ShopPlace place{
        .Context = Context(),
        .Machine = Machine(),
        .Screen = *this,
        .AssetFactory = AssetFactory(),
        .Timers = StateTimerFactory(),
        .IsPopup = StateArgs.IsPopup,
    };
    scroller.emplace(place, UiView().OfferList());
    Listen(scroller->OnOfferAdded,
        [this](ShopOfferController& offer) { offer.OnLackCurrency.Add([this] { OpenGemPacks(); }); });
    schedule = {NewTokenOfTheWeekAutoOpen(Context(), *this), NewFriendlyChallengeRequestAutoOpen(Context(), Machine())};
}

void TokenShopStateController::OpenGemPacks()
{
    IStateBase& front = Need(Machine().CurrentState()); // this screen, or the popup of an offer
    PushCurrencyShop(Context(), front, Data::ShopSectionType::PremiumCurrencies, /*sourceStateId=*/Id());
}

void TokenShopStateController::OnBringToFront()
{
    StateController::OnBringToFront();
    Context().User.CurrentPlayer()->TokenShopData->NewTokensAvailable = false; // The player has opened the shop.
    const auto current = Logic::GetTokenCycle(Context().Application);
    const bool isNewCycle = current != cycle;
    cycle = current;
    if (isNewCycle || scroller->ShopOffers().empty()) // The list is empty when this screen opens.
        return CreateOffers();

    // The player may have bought cards on another screen. Then some offers have changed.
    for (const auto& offer : scroller->ShopOffers())
        scroller->Refresh(*offer);
}

void TokenShopStateController::OnDestroy()
{
    StateController::OnDestroy();
    // The player may have bought tokens on a screen above this one, so this flag may be true again.
    Context().User.CurrentPlayer()->TokenShopData->NewTokensAvailable = false;
    if (scroller) // The scroller is missing if OnCreate has failed.
        scroller->Clear();
}

void TokenShopStateController::CreateOffers()
{
    const auto& config = GetStateAsset<Config::TokenShopStateConfig>();
    scroller->Clear();
    scroller->Add<TokenShopTimerController>(*config.timerConfig, cycle);
    if (!cycle)
        return scroller->ReloadData();

    if (Logic::TryGetFeaturedItem(*cycle, *Context().User.CurrentPlayer(), Context().Application))
        scroller->Add<FeaturedItemShopOfferController>(*config.featuredItemConfig, cycle);
    if (cycle->ChampionMysteryItem || cycle->LegendMysteryItem)
        scroller->Add<MysteryItemShopOfferController>(*config.mysteryItemConfig, cycle);
    if (!cycle->FeaturedChests.empty())
        AddChests();
    if (cycle->DisplayGemOffer)
        scroller->Add<GemsShopOfferController>(*config.gemsConfig, cycle);
    for (const auto& pack : cycle->CoinPacks)
    {
        const auto add = [&]
        { scroller->Add<CoinsShopOfferController>(*config.coinsConfig, cycle, *pack, *config.currencyConfig); };
        Guard(add); // A pack that this version of the game cannot give is reported and left out.
    }
    scroller->ReloadData();
}

void TokenShopStateController::AddChests()
{
    const Config::Catalogs& catalogs = Context().Application.Catalogs;
    scroller->AddText(*GetStateAsset<Config::TokenShopStateConfig>().chestHeaderConfig);
    for (const auto& chest : cycle->FeaturedChests)
    {
        if (!catalogs.ChestsCatalog->GetEntry(chest->Id))
            continue; // Only newer versions have this chest.

        const auto offer = std::make_shared<Data::ShopChestsOfferData>();
        offer->ChestId = chest->Id;
        offer->PriceCurrency = New<Data::CurrencyData>(catalogs.CurrenciesCatalog->tokensEntry, chest->Price);
        const Data::RewardAnalyticsData analytics{.Source = Data::RewardSource::TokenShop};
        scroller->Add<ChestShopOfferController>(offer, analytics, MakeIsOpenCheck(Context(), *cycle));
    }
}

void TokenShopStateController::CloseState()
{
    if (StateArgs.IsPopup)
        PopState();
    else
        Machine().PresentState(NewHomeOrTournamentState(Context()));
}

State NewTokenShopState(Context& context, TokenShopStateArgs args)
{
    return std::make_shared<TokenShopStateController>(context, args);
}

}
