#include "Tovrask.Bravadon.Analytics/Attribution/AppsflyerEvents.h"
#include "Tovrask.Bravadon.Analytics/Rewards/RewardGcTracker.h"
#include "Tovrask.Bravadon.Analytics/Schema/ShopRecords.h"
#include "Tovrask.Bravadon.Analytics/Screens/ScreenTrackerTable.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ICharacterCatalogEntry.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Controllers/Shop/ChestOfferControllers.h"
#include "Tovrask.Bravadon.Controllers/TokenShop/TokenPopupControllers.h"
#include "Tovrask.Bravadon.Controllers/TokenShop/TokenShopOfferControllers.h"
#include "Tovrask.Bravadon.Controllers/TokenShop/TokenShopStateController.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/TokenShop/TokenShopData.h"
#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"
#include "Tovrask.Bravadon.Logic/Rewards/LootRewardGenerator.h"

namespace Tovrask::Bravadon::Analytics
{

namespace
{

using Data::RewardType;
using PurchasePtr = std::shared_ptr<const Data::CurrencyPurchaseData>;

// What an offer is called, and what it costs in tokens.
struct TokenOffer
{
    const char* Type;
    std::optional<std::string> ItemId = {};
    int Amount = 0;
    int Price = 0;
};

class TokenShopScreenTracker : public ScreenTracker<Controllers::TokenShopStateController>
{
    using ScreenTracker::ScreenTracker;

    void AfterCreated() override
    {
        Observe(StateController().ShopScroller().OnOffersReloaded, &TokenShopScreenTracker::ObserveOffers);
    }

    // Called each time the shop has created new offers. When the old offers are deleted, the subscriptions to them end.
    void ObserveOffers(const Controllers::ShopScrollerController::Offers& offers)
    {
        for (const std::shared_ptr<Controllers::ShopOfferController>& offer : offers)
        {
            if (auto* featured = dynamic_cast<Controllers::FeaturedItemShopOfferController*>(offer.get()))
                ObserveFeaturedItem(*featured);
            else if (auto* mystery = dynamic_cast<Controllers::MysteryItemShopOfferController*>(offer.get()))
                ObserveMysteryItem(*mystery);
            else if (auto* chest = dynamic_cast<Controllers::ChestShopOfferController*>(offer.get()))
                ObserveChest(*chest);
            else if (auto* gems = dynamic_cast<Controllers::GemsShopOfferController*>(offer.get()))
                ObserveGems(*gems);
            else if (auto* coins = dynamic_cast<Controllers::CoinsShopOfferController*>(offer.get()))
                ObserveCoins(*coins);
        }
    }

    template<class GetOffer>
    void ObserveShowAndClick(Controllers::ShopOfferController& controller, GetOffer getOffer)
    {
        Observe(controller.OnOfferBecameVisible, [getOffer] { AddItemShowEvent(getOffer()); });
        Observe(controller.OnOfferWasClicked,
            [this, getOffer]
            {
                AddItemClickEvent(getOffer());
                AppsflyerEvents::SendEvent(Context(), AppsflyerEvents::StoreItemClicked);
            });
    }

    void ObserveChest(Controllers::ChestShopOfferController& controller)
    {
        const auto& data = dynamic_cast<const Data::ShopChestsOfferData&>(*controller.OfferData);
        const TokenOffer offer{
            .Type = "ChestOffer", .ItemId = data.ChestId, .Amount = 1, .Price = data.PriceCurrency->Amount};
        ObserveShowAndClick(controller, [offer] { return offer; });
        // Another event reports the chest's content when the chest is opened.
        Observe(controller.OnBuySuccess, [this, offer] { AddItemPurchaseEvent(offer); });
    }

    void ObserveGems(Controllers::GemsShopOfferController& controller)
    {
        Observe(controller.OnOfferBecameVisible, [] { AddItemShowEvent({.Type = "GemsOffer"}); });
        Observe(controller.OnOfferWasClicked, [] { AddItemClickEvent({.Type = "GemsOffer"}); });
    }

    void ObserveCoins(Controllers::CoinsShopOfferController& controller)
    {
        const Ref<Data::CurrencyData> reward = controller.RewardCurrency;
        const TokenOffer offer{
            .Type = "CoinsOffer",
            .ItemId = reward->Id(),
            .Amount = reward->Amount,
            .Price = controller.PriceCurrency->Amount,
        };
        ObserveShowAndClick(controller, [offer] { return offer; });
        Observe(controller.OnOfferBuySuccess,
            [this, offer, reward]
            {
                AddItemPurchaseEvent(offer);    // reports the price
                AddTokenPurchaseEvent(*reward); // reports the coins
            });
    }

    void ObserveFeaturedItem(Controllers::FeaturedItemShopOfferController& controller)
    {
        // The controller chooses the item each time the offer becomes visible.
        const auto getOffer = [&controller]
        {
            const Logic::FeaturedItem& item = controller.Item();
            return TokenOffer{
                .Type = "FeaturedItemOffer",
                .ItemId = item.Character->id,
                .Amount = item.DuplicateCount,
                .Price = item.Price,
            };
        };
        ObserveShowAndClick(controller, getOffer);
        Observe(controller.OnOfferBuySuccess,
            [this, getOffer](const PurchasePtr& purchase)
            {
                const TokenOffer offer = getOffer();
                AddItemPurchaseEvent(offer);
                AddCardsEvent(*purchase, offer.Amount, offer.Type);
            });
    }

    void ObserveMysteryItem(Controllers::MysteryItemShopOfferController& controller)
    {
        Observe(controller.OnOfferBecameVisible,
            [&controller]
            {
                AddItemShowEvent(GetMysteryOffer(controller, RewardType::Champion));
                AddItemShowEvent(GetMysteryOffer(controller, RewardType::Hero));
            });
        Observe(controller.OnItemClicked,
            [this, &controller](RewardType type)
            {
                AddItemClickEvent(GetMysteryOffer(controller, type));
                if (type == RewardType::Hero) // AppsFlyer expects only the clicks on heroes here.
                    AppsflyerEvents::SendEvent(Context(), AppsflyerEvents::StoreItemClicked);
            });
        Observe(controller.OnItemBought, [this, &controller](RewardType type, const PurchasePtr& purchase)
            { HandleMysteryItemBought(GetMysteryOffer(controller, type), type, *purchase); });
    }

    static TokenOffer GetMysteryOffer(const Controllers::MysteryItemShopOfferController& controller, RewardType type)
    {
        const char* const name = type == RewardType::Hero ? "MysteryItemHeroOffer" : "MysteryItemChampionOffer";
        TokenOffer offer{.Type = name, .ItemId = name};
        if (const auto& pool = controller.GetPool(type)) // null if the cycle has no such item
        {
            offer.Amount = pool->Amount;
            offer.Price = pool->Price;
        }
        return offer;
    }

    void HandleMysteryItemBought(TokenOffer offer, RewardType type, const Data::CurrencyPurchaseData& purchase)
    {
        offer.ItemId.reset(); // The backend expects no item id for this purchase.
        const auto cards = type == RewardType::Hero ? Config::CurrencyType::Hero : Config::CurrencyType::Champion;
        const bool hasCards = !purchase.CurrencyList.empty() && Need(purchase.CurrencyList[0]->Entry).type == cards;
        // If the player got a currency instead of cards, the backend does not expect the price that the player paid.
        if (hasCards)
            AddItemPurchaseEvent(offer);
        AddCardsEvent(purchase, offer.Amount, offer.Type);
    }

    // If the player needs no more cards, the purchase gives a currency instead. The event then reports this currency.
    void AddCardsEvent(const Data::CurrencyPurchaseData& purchase, int offeredCards, const char* offerType)
    {
        if (purchase.CurrencyList.empty())
            return;

        const Data::CurrencyData& first = *purchase.CurrencyList[0];
        if (Logic::TryGetCharacterOfCards(Need(first.Entry)))
            AddTokenPurchaseEvent({first.Entry, offeredCards}); // The backend expects the number from the offer.
        else
            AddTokenPurchaseEvent(first, Data::ShopRewardAnalyticsCustomData{offerType});
    }

    static Schema::ShopOfferData Describe(const TokenOffer& offer)
    {
        Schema::ShopOfferData data;
        data.OfferType = offer.Type;
        data.Amount = offer.Amount;
        data.Price = offer.Price;
        return data;
    }

    static void AddItemShowEvent(const TokenOffer& offer)
    {
        PostIfActive("token-shop-item", "item-show", {.p2 = offer.ItemId, .data = Describe(offer)});
    }

    static void AddItemClickEvent(const TokenOffer& offer)
    {
        Post("token-shop-item", "item-click", {.p2 = offer.ItemId, .data = Describe(offer)});
    }

    void AddItemPurchaseEvent(const TokenOffer& offer)
    {
        Schema::ShopOfferData data = Describe(offer);
        data.TokenType = Player().TokenShopData->TokenCreativeId;
        Post("gc", "token-shop",
            {.p1 = "tokens",
                .p2 = offer.ItemId,
                .p3 = -offer.Price,
                .p4 = Logic::GetCurrencyBalance(
                    Player(), Need(Context().Application.Catalogs.CurrenciesCatalog->tokensEntry).id),
                .data = data});
    }

    void AddTokenPurchaseEvent(const Data::CurrencyData& goods, const Data::RewardAnalyticsCustomData& customData = {})
    {
        AddCurrencyGcEvent(Context(), goods, {Data::RewardSource::TokenShop, customData});
    }
};

// Tracks the popup which shows that the tokens of an ended cycle became gold.
class TokenMeltdownScreenTracker : public ScreenTracker<Controllers::TokenMeltdownPopupStateController>
{
    using ScreenTracker::ScreenTracker;

    void AfterCreated() override
    {
        const Logic::TokenMeltdown& meltdown = StateController().Model;
        const std::string& goldId = Need(Context().Application.Catalogs.CurrenciesCatalog->softCurrency).id;
        // p3 is the change of the currency, and p4 is the new balance. No tokens are left.
        Post("gc", "token-conversion",
            {.p1 = "tokens", .p2 = NoneIfEmpty(meltdown.TokenCreativeId), .p3 = -meltdown.CurrentTokens, .p4 = 0});
        Post("gc", "token-conversion",
            {.p1 = "SoftCurrency", .p3 = meltdown.ConvertedCoins, .p4 = Logic::GetCurrencyBalance(Player(), goldId)});
    }
};

}

void AddTokenShopTrackers(ScreenTrackerTable& table)
{
    table.Add<TokenShopScreenTracker>();
    table.Add<TokenMeltdownScreenTracker>();
}

}
