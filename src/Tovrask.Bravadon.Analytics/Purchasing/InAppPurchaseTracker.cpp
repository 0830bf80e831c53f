#include "Tovrask.Bravadon.Analytics/AnalyticsTracker.h"
#include "Tovrask.Bravadon.Analytics/Rewards/RewardGcTracker.h"
#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Controllers/Purchasing/InAppPurchaseBuyStateController.h"
#include "Tovrask.Bravadon.Data/Shop/PurchaseDataWithGridRewards.h"
#include "Tovrask.Bravadon.Logic/Purchasing/InAppPurchaseHandlerFactory.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

#include <ranges>

namespace Tovrask::Bravadon::Analytics
{

namespace
{

using Purchase = Logic::InAppPurchaseHandlerFactory::Outcome;

// Reports purchases with real money that are pending, delivered or failed.
class InAppPurchaseTracker : public AnalyticsTracker
{
public:
    explicit InAppPurchaseTracker(AnalyticsContext& analytics) : AnalyticsTracker(analytics)
    {
        Logic::InAppPurchaseHandlerFactory& purchases = Context().InAppPurchaseHandlerFactory;
        Observe(purchases.OnBuyPending,
            [this](const Purchase& purchase) { AddPurchaseEvent("item-pending", Need(purchase)); });
        Observe(
            purchases.OnBuyError, [this](const Purchase& purchase) { AddPurchaseEvent("item-fail", Need(purchase)); });
        Observe(purchases.OnDelivered,
            [this](const Purchase& purchase) { AddPurchaseEvent("item-complete", Need(purchase)); });
        // Separate from AddPurchaseEvent, because the goods must also be reported if AddPurchaseEvent throws.
        Observe(purchases.OnDelivered, [this](const Purchase& purchase) { AddGoodsEvents(*purchase); });
    }

private:
    void AddPurchaseEvent(const char* eventId, const Data::PurchaseData& purchase) const
    {
        const std::optional<std::string> packId = NoneIfEmpty(purchase.IapPackId());
        EventFields fields{.p1 = GetScreenId(), .p2 = packId};
        // For a special offer, the backend expects the id of the offer in p2, and the id of the pack in p5.
        if (const auto* offer = dynamic_cast<const Data::PurchaseDataSpecialOffers*>(&purchase))
        {
            fields.p2 = NoneIfEmpty(offer->SpecialOfferBundleCreativeId);
            fields.p5 = packId;
        }
        Post("shop-item", eventId, fields);
    }

    // Reports the goods here and not from the screens that show them, because a payment may arrive while no such screen
    // is open.
    void AddGoodsEvents(const Data::PurchaseData& purchase) const
    {
        const Data::RewardAnalyticsData origin{
            .Source = Data::RewardSource::Iap,
            .CustomData = Data::IapRewardAnalyticsCustomData{.IapId = purchase.IapPackId()},
        };
        if (const auto* currencies = dynamic_cast<const Data::CurrencyPurchaseData*>(&purchase))
            AddCurrencyEvents(currencies->CurrencyList, origin);
        if (const auto* goods = dynamic_cast<const Data::PurchaseDataWithGridRewards*>(&purchase))
            AddAllPresentEvents(*goods, origin);
    }

    void AddAllPresentEvents(
        const Data::PurchaseDataWithGridRewards& goods, const Data::RewardAnalyticsData& origin) const
    {
        // For the cards of a special offer, the backend expects the id of the champion or hero. For other cards, it
        // expects the id of the cards.
        const bool needsCharacterId = dynamic_cast<const Data::PurchaseDataSpecialOffers*>(&goods);
        for (const auto& present : goods.RewardPresents)
        {
            const auto* currencies = dynamic_cast<const Data::GridRewardCurrencyPresent*>(present.get());
            if (currencies && needsCharacterId)
                AddCurrencyEvents(currencies->Rewards, origin);
            else
                AddPresentEvents(Context(), *present, origin);
        }
    }

    // Reports cards with the id of their champion or hero.
    void AddCurrencyEvents(
        const List<Ref<Data::CurrencyData>>& currencies, const Data::RewardAnalyticsData& origin) const
    {
        for (const Ref<Data::CurrencyData>& currency : currencies)
            AddCurrencyGcEvent(Context(), *currency, origin);
    }

    // Returns the screen below the screen that waits for the store. For a special offer, this is
    // SpecialOfferPurchaseState, not the shop.
    std::optional<std::string> GetScreenId() const
    {
        for (const auto& state : std::ranges::reverse_view(Analytics().ScreenMachine.Stack().States()))
        {
            if (!dynamic_cast<const Controllers::InAppPurchaseBuyStateController*>(state.get()))
                return state->Id();
        }
        return std::nullopt;
    }
};

}

std::unique_ptr<AnalyticsTracker> NewInAppPurchaseTracker(AnalyticsContext& analytics)
{
    return std::make_unique<InAppPurchaseTracker>(analytics);
}

}
