#include "Tovrask.Bravadon.Analytics/AnalyticsTracker.h"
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

std::optional<std::string> NotEmpty(std::string text)
{
    return text.empty() ? std::nullopt : std::optional(std::move(text));
}

// Tells how purchases for money end.
class InAppPurchaseTracker : public AnalyticsTracker
{
public:
    explicit InAppPurchaseTracker(AnalyticsContext& analytics) : AnalyticsTracker(analytics)
    {
        Logic::InAppPurchaseHandlerFactory& purchases = Context().InAppPurchaseHandlerFactory;
        for (const auto& [event, eventId] : {std::pair(&purchases.OnBuyPending, "item-pending"),
                 {&purchases.OnBuySuccess, "item-complete"}, {&purchases.OnBuyError, "item-fail"}})
        {
            Observe(*event, [this, eventId = eventId](const std::shared_ptr<const Data::PurchaseData>& purchase)
                { AddPurchaseEvent(eventId, Need(purchase)); });
        }
    }

private:
    void AddPurchaseEvent(const char* eventId, const Data::PurchaseData& purchase) const
    {
        const auto* special = dynamic_cast<const Data::PurchaseDataSpecialOffers*>(&purchase);
        Post("shop-item", eventId,
            {.p1 = GetScreenId(),
                .p2 = NotEmpty(special ? special->SpecialOfferBundleCreativeId : purchase.IapPackId()),
                .p5 = special ? NotEmpty(purchase.IapPackId()) : std::nullopt});
    }

    // Where the player has begun to buy: a screen of its own covers that one meanwhile.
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
