#include "Tovrask.Bravadon.Controllers/DailyDeals/ShopDailyDealsOfferController.h"

#include "Tovrask.Bravadon.Config/Chests/ChestsCatalog.h"
#include "Tovrask.Bravadon.Config/Shop/ShopOfferConfigs.h"
#include "Tovrask.Bravadon.Controllers/Navigation/NavigationController.h"
#include "Tovrask.Bravadon.Controllers/Shop/GoodsLooks.h"
#include "Tovrask.Bravadon.Controllers/Shop/GoodsPopups.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/DailyDeals/DailyDealRules.h"
#include "Tovrask.Bravadon.Logic/Shop/ShopStateModels.h"
#include "Tovrask.Bravadon.Logic/Shop/ShopTexts.h"
#include "Tovrask.Bravadon.Views/DailyDeals/ShopDailyDealsCellUiView.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Controllers
{

using namespace Data;

namespace
{

const AssetReference& GetTemplate(const DailyDealData& deal, const Config::ShopDailyDealsOfferConfig& config)
{
    if (dynamic_cast<const ChampionDailyDealData*>(&deal))
        return config.championOfferPrefab;
    if (dynamic_cast<const HeroDailyDealData*>(&deal))
        return config.heroOfferPrefab;
    if (dynamic_cast<const ChestDailyDealData*>(&deal))
        return config.chestOfferPrefab;
    return config.currencyOfferPrefab;
}

std::shared_ptr<DailyDealsOfferData> AsOffer(const List<Ref<DailyDealData>>& deals)
{
    const auto offer = std::make_shared<DailyDealsOfferData>();
    offer->DailyDealsOffersData = deals;
    return offer;
}

std::shared_ptr<ShopOfferData> AsOffer(const Ref<DailyDealData>& deal)
{
    const auto offer = std::make_shared<ShopOfferData>();
    offer->PriceCurrency = deal->Price;
    offer->IsOfferPurchasable = true;
    offer->DailyDeal = deal;
    return offer;
}

// Returns a function that checks whether the deal is still one of today's deals.
std::function<bool()> MakeTodayCheck(const Ref<DailyDealData>& deal, const Context& context)
{
    return [deal, &context] { return Logic::IsDailyDealOfToday(*deal, *context.User.CurrentPlayer()); };
}

}

ShopDailyDealsOfferController::ShopDailyDealsOfferController(const ShopPlace& place,
    const Config::ShopDailyDealsOfferConfig& config, const Config::ShopCurrencyConfig& currencyConfig, Deals deals)
    : ShopOfferController(place, config.offerPrefab, AsOffer(deals)),
      config(config),
      currencyConfig(currencyConfig),
      deals(std::move(deals))
{
}

std::vector<ViewOrder> ShopDailyDealsOfferController::GetViews(
    const Config::ShopDailyDealsOfferConfig& config, const Deals& deals)
{
    std::vector<ViewOrder> orders{{config.offerPrefab}};
    for (const Ref<DailyDealData>& deal : deals)
        orders.push_back({GetTemplate(*deal, config)});
    return orders;
}

void ShopDailyDealsOfferController::SetUpViewData(Views::ShopOfferSectionCellUiView& cell)
{
    section = As<Views::ShopDailyDealsCellUiView>(&cell);
    BindCountdown(
        section->Countdown(), place.Context.User.CurrentPlayer()->NextDailyRewardResetTime, "shop.new_deals_in");
    CreateMissingCards();
    for (size_t index = 0; index < deals.size(); ++index)
        Listen(cards[index]->OnPurchaseButtonClicked(), [this, index] { Buy(deals[index], *cards[index]); });

    ShowDeals();
    Listen(place.Screen.OnBroughtToFront, [this] { ShowDeals(); }); // The player may have got cards on another screen.
}

// A cell that is filled again still contains its old cards. So only the missing cards are created.
void ShopDailyDealsOfferController::CreateMissingCards()
{
    for (size_t index = cards.size(); index < deals.size(); ++index)
    {
        cards.push_back(&CreateView<Views::ShopDailyDealUiView>(
            place.AssetFactory, GetTemplate(*deals[index], config), section->DailyDealsHolder()));
        cards.back()->SetPlace(static_cast<int>(index));
    }
}

void ShopDailyDealsOfferController::ShowDeals() const
{
    // A deal offers only as many cards as the player still needs.
    Logic::AdjustDailyDealsToMaximumLevel(*place.Context.User.CurrentPlayer(), place.Context.Application);
    for (size_t index = 0; index < deals.size(); ++index)
        Show(*deals[index], *cards[index]);
}

void ShopDailyDealsOfferController::Show(const DailyDealData& deal, Views::ShopDailyDealUiView& card) const
{
    const Logic::ApplicationContext& application = place.Context.Application;
    const std::string price = Logic::GetOfferPriceText(deal, application);
    if (const auto* const ofChest = dynamic_cast<const ChestDailyDealData*>(&deal))
    {
        const auto chest = DescribeChest(Need(ofChest->Chest), place.Context, place.AssetFactory);
        card.SetUp(price, chest.LocalizedChestName);
        card.ShowGoods(chest.OfferSprite, /*amount=*/"");
    }
    else if (Logic::IsDealOfCards(deal))
    {
        const CurrencyData& reward = *As<const CurrencyDailyDealData>(&deal)->Reward;
        const auto character = DescribeCards(reward, place.Context, place.AssetFactory);
        card.SetUp(price, character.Name);
        card.ShowCharacter(character);
    }
    else
    {
        const CurrencyData& reward = *As<const CurrencyDailyDealData>(&deal)->Reward;
        const Config::ShopCurrencyAsset& look = Logic::GetCurrencyAsset(reward, currencyConfig, application);
        card.SetUp(price, Localizer::Instance().GetText(look.localizationKey));
        card.ShowGoods(look.currencyImage, Logic::GetFormattedRewardAmount(reward.Amount));
    }
    if (deal.Purchased)
        card.SetCellPurchased();
}

void ShopDailyDealsOfferController::Buy(const Ref<DailyDealData>& deal, Views::ShopDailyDealUiView& card)
{
    if (!Logic::IsDailyDealForSale(*deal, *place.Context.User.CurrentPlayer(), place.Context.Application))
        return; // The deal was already bought, or the player needs no more of its cards.

    const std::shared_ptr<ShopOfferData> offer = AsOffer(deal);
    OnOfferClicked.Raise(offer);

    const auto onBought = [this, offer, &card]
    {
        offer->DailyDeal->Purchased = true;
        Show(*offer->DailyDeal, card);
        OnBuySuccess.Raise(offer);
    };
    if (dynamic_cast<const ChestDailyDealData*>(deal.Get()))
        OpenChestPopup(deal, onBought);
    else
        OpenCurrencyPopup(deal, card, onBought);
}

void ShopDailyDealsOfferController::OpenChestPopup(const Ref<DailyDealData>& deal, std::function<void()> onBought)
{
    Push(NewShopChestPopupState(place.Context,
        {
            .Chest = As<const ChestDailyDealData>(deal.Get())->Chest,
            .PriceCurrency = deal->Price,
            .CanBeHad = MakeTodayCheck(deal, place.Context),
            .RewardAnalyticsData = {.Source = RewardSource::DailyDeal},
            .OnBuySuccess = WhileAlive([onBought](const auto&) { onBought(); }),
            .OnLackCurrency = WhileAlive([this] { OnLackCurrency.Raise(); }),
        }));
}

void ShopDailyDealsOfferController::OpenCurrencyPopup(
    const Ref<DailyDealData>& deal, Views::ShopDailyDealUiView& card, std::function<void()> onBought)
{
    const Ref<CurrencyData> reward = As<const CurrencyDailyDealData>(deal.Get())->Reward;
    const bool isOfCards = Logic::IsDealOfCards(*deal);
    const auto collect = [this, onBought, reward, isOfCards, &card](const auto& purchase)
    {
        onBought();
        if (!isOfCards)
            return AnimateCurrencies(*purchase, card);

        section->PlayCollectAnimation(DescribeCards(*reward, place.Context, place.AssetFactory).Picture, card,
            Need(place.Context.NavigationController).UiView().GetButton(NavigationButtonType::Battle));
    };
    const auto newPopup = isOfCards ? NewShopCharacterPopupState : NewShopCurrencyPopupState;
    Push(newPopup(place.Context,
        {
            .OfferReward = New<CurrencyData>(reward->Entry, reward->Amount),
            .PriceCurrency = deal->Price,
            .CanBeHad = MakeTodayCheck(deal, place.Context),
            .OnBuySuccess = WhileAlive(collect),
            .OnLackCurrency = WhileAlive([this] { OnLackCurrency.Raise(); }),
        }));
}

}
