#include "Tovrask.Bravadon.Controllers/TokenShop/TokenShopOfferControllers.h"

#include "Tovrask.Bravadon.BackendConfigs/Shop/BonusPackBackendConfig.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Shop/ShopOfferConfigs.h"
#include "Tovrask.Bravadon.Config/Synergies/SynergiesCatalog.h"
#include "Tovrask.Bravadon.Controllers/Characters/CharacterScreens.h"
#include "Tovrask.Bravadon.Controllers/MessageBoxes/MessageBoxFactory.h"
#include "Tovrask.Bravadon.Controllers/Shop/GoodsLooks.h"
#include "Tovrask.Bravadon.Controllers/Shop/GoodsPopups.h"
#include "Tovrask.Bravadon.Controllers/TokenShop/ShopMysteryItemPopupStateController.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Shop/PurchaseData.h"
#include "Tovrask.Bravadon.Logic/BackendConfigs/InitializationConfigRules.h"
#include "Tovrask.Bravadon.Logic/Shop/CardOffers.h"
#include "Tovrask.Bravadon.Logic/Shop/ShopStateModels.h"
#include "Tovrask.Bravadon.Logic/Shop/ShopTexts.h"
#include "Tovrask.Bravadon.Logic/TokenShop/MysteryItemGenerator.h"
#include "Tovrask.Bravadon.Logic/TokenShop/TokenCycle.h"
#include "Tovrask.Bravadon.Views/Shop/ShopCurrencyUiView.h"

namespace Tovrask::Bravadon::Controllers
{

// Returns a function that checks whether the cycle is still open. After the end of the cycle, the player can no longer
// buy the offers of the cycle.
std::function<bool()> MakeIsOpenCheck(const Context& context, const BackendConfigs::TokenShopBackendConfig& cycle)
{
    return [&context, id = cycle.Id]
    {
        const auto current = Logic::GetTokenCycle(context.Application);
        return Logic::IsValid(current.Get()) && current->Id == id;
    };
}

TokenShopOfferController::TokenShopOfferController(
    const ShopPlace& place, const Config::ShopOfferConfig& config, Cycle cycle)
    : ShopOfferController(place, config.offerPrefab), cycle(std::move(cycle))
{
}

Ref<Data::CurrencyData> TokenShopOfferController::InTokens(int amount) const
{
    return New<Data::CurrencyData>(place.Context.Application.Catalogs.CurrenciesCatalog->tokensEntry, amount);
}

std::string TokenShopOfferController::GetPriceText(int tokens) const
{
    return Logic::GetOfferPriceText(*InTokens(tokens), place.Context.Application);
}

void TokenShopTimerController::SetUpViewData(Views::ShopOfferSectionCellUiView& cell)
{
    auto& view = *As<Views::TokenShopTimerUiView>(&cell);
    const auto end = cycle ? cycle->EndDate : std::nullopt;
    const bool isUrgent = end && Logic::IsTokenCycleEndUrgent(*cycle);
    view.SetViewData(Logic::GetCurrentTokenCreative(place.Context.Application).sprite, isUrgent);
    BindCountdown(view.Countdown(), end, "token_shop.ends_in");
}

void FeaturedItemShopOfferController::SetUpViewData(Views::ShopOfferSectionCellUiView& cell)
{
    // The shop creates this offer only if the cycle has a featured item.
    item = Logic::TryGetFeaturedItem(*cycle, *place.Context.User.CurrentPlayer(), place.Context.Application).value();
    auto& view = *As<Views::FeaturedItemShopOfferUiView>(&cell);
    view.SetViewData(
        DescribeCards(*Cards(), place.Context, place.AssetFactory), GetPriceText(item.Price), item.IsMaxLevel);
    Listen(view.OnPurchaseButtonClicked(), [this] { PushShopPopupState(); });
    Listen(view.OnCharacterDetailsClicked(), [this] { PushCharacterDetails(); });
    OnOfferBecameVisible.Raise();
}

Ref<Data::CurrencyData> FeaturedItemShopOfferController::Cards() const
{
    return New<Data::CurrencyData>(item.Character->upgradeCurrency, item.DuplicateCount);
}

void FeaturedItemShopOfferController::PushShopPopupState()
{
    Push(NewShopCharacterPopupState(place.Context,
        {
            .OfferReward = Cards(),
            .PriceCurrency = InTokens(item.Price),
            .CanBeHad = MakeIsOpenCheck(place.Context, *cycle),
            .PresentGridReward = true,
            .OnBuySuccess = WhileAlive([this](const auto& purchase) { OnOfferBuySuccess.Raise(purchase); }),
            .OnLackCurrency = WhileAlive([this] { OnLackCurrency.Raise(); }),
        }));
    OnOfferWasClicked.Raise();
}

void FeaturedItemShopOfferController::PushCharacterDetails()
{
    const Config::ICharacterCatalogEntry& character = *item.Character;
    const Data::PlayerUserData& player = *place.Context.User.CurrentPlayer();
    const int level =
        Logic::GetCardProgress(player, place.Context.Application, character, /*offeredCards=*/0).CharacterLevel;
    const bool isOwned = level >= 1;
    if (dynamic_cast<const Config::HeroCatalogEntry*>(&character))
        PushHeroDetails(isOwned);
    else
        PushChampionDetails(isOwned ? level : 1);
}

void FeaturedItemShopOfferController::PushHeroDetails(bool isOwned)
{
    HeroDetailsStateArgs args{
        .HeroId = item.Character->id,
        .PresentInFeatureShopMode = true,
        .Offer = MakeCharacterOffer(),
        .ShouldHideProgressBar = !isOwned,
    };
    Push(NewHeroDetailsState(place.Context, std::move(args)));
}

void FeaturedItemShopOfferController::PushChampionDetails(int level)
{
    ChampionDetailsStateArgs args{
        .ChampionId = item.Character->id,
        .ChampionLevel = level,
        .FavoritesButtonEnabled = false,
        .RetainCurrencyBarStatus = true,
        .AllowCurrencyBarRedirects = false,
        .UseOpponentChampionInfo = true, // shows ChampionLevel instead of the player's level
        .Offer = MakeCharacterOffer(),
        .PreviousStateId = place.Screen.Id(),
    };
    Push(NewChampionDetailsState(place.Context, std::move(args)));
}

std::optional<CharacterOffer> FeaturedItemShopOfferController::MakeCharacterOffer()
{
    if (item.IsMaxLevel)
        return std::nullopt;

    return CharacterOffer{
        .PurchasePriceCurrency = InTokens(item.Price),
        .PurchaseRewardCurrency = Cards(),
        .CanBeHad = MakeIsOpenCheck(place.Context, *cycle),
        .OnPurchaseButtonClicked = WhileAlive([this] { OnOfferWasClicked.Raise(); }),
        .OnPurchaseSuccess = WhileAlive([this](const auto& purchase) { OnOfferBuySuccess.Raise(purchase); }),
        .OnLackCurrency = WhileAlive([this] { OnLackCurrency.Raise(); }),
    };
}

void MysteryItemShopOfferController::SetUpViewData(Views::ShopOfferSectionCellUiView& cell)
{
    auto& view = *As<Views::MysteryItemShopOfferUiView>(&cell);
    SetUpPanel(view.ChampionPanel(), cycle->ChampionMysteryItem, Data::RewardType::Champion);
    SetUpPanel(view.HeroPanel(), cycle->LegendMysteryItem, Data::RewardType::Hero);

    std::vector<AssetReference> icons;
    for (const auto* const origin : Logic::GetMysteryPoolOrigins(*cycle, place.Context.Application.Catalogs))
        icons.push_back(origin->icon);
    view.SetOrigins(icons);

    Listen(view.OnMysteryItemInfoClicked(),
        [this]
        {
            Push(MessageBoxFactory::CreateMysteryCardsInfoMessage(
                place.Context, [&context = place.Context] { OpenRewardChances(context); }));
        });
    OnOfferBecameVisible.Raise();
}

void MysteryItemShopOfferController::SetUpPanel(Views::MysteryItemOfferComponent& panel,
    const Ref<BackendConfigs::MysteryItemBonusPackBackendConfig>& pool, Data::RewardType type)
{
    panel.SetActive(static_cast<bool>(pool));
    if (!pool)
        return;

    const MysteryItemShopPopupStateArgs args{
        .RewardConfig = pool,
        .RewardType = type,
        .PriceCurrency = InTokens(pool->Price),
        .CanBeHad = MakeIsOpenCheck(place.Context, *cycle),
        .OnBuySuccess = WhileAlive([this, type](const auto& purchase) { OnItemBought.Raise(type, purchase); }),
        .OnLackCurrency = WhileAlive([this] { OnLackCurrency.Raise(); }),
    };
    const auto cardType = type == Data::RewardType::Hero ? Config::CurrencyType::Hero : Config::CurrencyType::Champion;
    const bool isOfUse =
        Logic::IsMysteryItemOfUse(*pool, cardType, *place.Context.User.CurrentPlayer(), place.Context.Application);
    panel.SetUi(GetPriceText(pool->Price), pool->Amount, isOfUse);
    Listen(panel.OnPurchaseButtonClicked(),
        [this, args]
        {
            Push(std::make_shared<ShopMysteryItemPopupStateController>(args, place.Context));
            OnItemClicked.Raise(args.RewardType);
        });
}

void GemsShopOfferController::SetUpViewData(Views::ShopOfferSectionCellUiView& cell)
{
    Listen(As<Views::ShopOfferBaseUiView>(&cell)->OnPurchaseButtonClicked(),
        [this]
        {
            OnLackCurrency.Raise(); // This opens the shop's gem packs.
            OnOfferWasClicked.Raise();
        });
    OnOfferBecameVisible.Raise();
}

// Throws if the pack has no rewards, or if this version does not have the currency. The shop then leaves out the pack.
CoinsShopOfferController::CoinsShopOfferController(const ShopPlace& place, const Config::ShopOfferConfig& config,
    Cycle cycle, const BackendConfigs::BonusPackBackendConfig& pack, const Config::ShopCurrencyConfig& currencyConfig)
    : TokenShopOfferController(place, config, std::move(cycle)),
      PriceCurrency(InTokens(pack.Price)),
      RewardCurrency(New<Data::CurrencyData>(
          &place.Context.Application.Catalogs.CurrenciesCatalog->GetByBackendId(pack.Rewards[0]->Id),
          pack.Rewards[0]->Amount)),
      look(Logic::GetCurrencyAsset(*RewardCurrency, currencyConfig, place.Context.Application))
{
}

void CoinsShopOfferController::SetUpViewData(Views::ShopOfferSectionCellUiView& cell)
{
    auto data = DescribeCurrencyPack(*RewardCurrency, look, place.Context, place.AssetFactory);
    data.Price = GetPriceText(PriceCurrency->Amount);
    auto& view = *As<Views::ShopCurrencyUiView>(&cell);
    view.SetViewData(data);
    Listen(view.OnPurchaseButtonClicked(), [this, &view] { PushShopPopupState(view); });
    OnOfferBecameVisible.Raise();
}

void CoinsShopOfferController::PushShopPopupState(const QQuickItem& cell)
{
    // The cell exists as long as this offer, so WhileAlive protects both.
    const auto onBought = [this, &cell](const auto& purchase)
    {
        OnOfferBuySuccess.Raise(purchase);
        AnimateCurrencies(*purchase, cell);
    };
    Push(NewShopCurrencyPopupState(place.Context,
        {
            .OfferReward = RewardCurrency,
            .PriceCurrency = PriceCurrency,
            .CanBeHad = MakeIsOpenCheck(place.Context, *cycle),
            .OnBuySuccess = WhileAlive(onBought),
            .OnLackCurrency = WhileAlive([this] { OnLackCurrency.Raise(); }),
        }));
    OnOfferWasClicked.Raise();
}

}
