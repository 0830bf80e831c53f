#include "Tovrask.Bravadon.Analytics/Attribution/AppsflyerEvents.h"
#include "Tovrask.Bravadon.Analytics/Screens/ScreenTrackerTable.h"
#include "Tovrask.Bravadon.Analytics/SpecialOffers/SpecialOfferEvents.h"
#include "Tovrask.Bravadon.Config/Shop/IapsCatalog.h"
#include "Tovrask.Bravadon.Controllers/SpecialOffers/OfferTierStateController.h"
#include "Tovrask.Bravadon.Controllers/SpecialOffers/SpecialOfferPopupStateController.h"
#include "Tovrask.Bravadon.Data/Leagues/LeagueData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"

namespace Tovrask::Bravadon::Analytics
{

namespace
{

class SpecialOfferPopupScreenTracker : public ScreenTracker<Controllers::SpecialOfferPopupStateController>
{
    using ScreenTracker::ScreenTracker;

    void AfterCreated() override
    {
        const Data::SpecialOfferData& offer = *StateController().StateArgs.SpecialOfferData;
        Post("special-offer", "offer-popup-show",
            {.p2 = offer.CreativePackId, .p5 = offer.Id, .data = DescribeSpecialOffer(offer)});
        Observe(StateController().OnStarterPackButtonClicked,
            [this] { AppsflyerEvents::SendEvent(Context(), AppsflyerEvents::StarterPackSpecialOfferPopupClicked); });
    }
};

// Watches the screen with the packs of a bundle.
class OfferTierStateScreenTracker : public ScreenTracker<Controllers::OfferTierStateController>
{
    using ScreenTracker::ScreenTracker;

    void AfterCreated() override
    {
        AddScreenEnterEvent();
        Controllers::OfferTierStateController& controller = StateController();
        Observe(controller.Model.OnOfferClicked, &OfferTierStateScreenTracker::HandleClick);
        Observe(UiView().OfferList().SeenDetector.OnOfferSeen,
            [this](const Logic::ShopOffer& offer) { AddPackEvent("offer-show", *offer, StateController().Id()); });
        Observe(controller.Model.OnAfterBuySuccess,
            [](const Logic::ShopOffer& offer) { AddPackEvent("offer-complete", *offer); });
    }

    void AddScreenEnterEvent()
    {
        const Data::BundleSpecialOfferData* const offer = StateController().Model.OfferData().get();
        if (!offer)
            return; // The offer has ended just before the screen opened. The screen closes at once.

        Schema::SpecialOfferTierInfo data;
        data.League = Player().League->ActiveLeagueId;
        data.OfferDurationLeft = GetDurationLeft(*offer);
        data.Items = List<Ref<Schema::OfferItemInfo>>::New();
        for (const Data::SpecialOfferPackData& pack : offer->Packs)
        {
            const auto item = New<Schema::OfferItemInfo>();
            item->IapID = Need(pack.Iap).id;
            item->OfferLimit = pack.Limit;
            item->Purchases = pack.NumberOfPurchases;
            item->Price = pack.FormattedPrice;
            item->Value = pack.Value;
            data.Items.Add(item);
        }
        // The backend expects "rotational-offer" here, but "rotation-offer" as the type in DescribeSpecialOffer.
        Post("screen-special-offers", "screen-enter",
            {.p1 = StateController().StateArgs.SourceStateId,
                .p2 = dynamic_cast<const Data::UnlockSpecialOfferData*>(offer) ? "unlock-offer" : "rotational-offer",
                .p5 = offer->Id,
                .data = data});
    }

    void HandleClick(const Logic::ShopOffer& offer)
    {
        AddPackEvent("offer-click", *offer);
        AppsflyerEvents::SendEvent(Context(), AppsflyerEvents::StoreItemClicked);
    }

    static void AddPackEvent(
        const char* eventId, const Data::IShopOfferData& offer, const std::optional<std::string>& p1 = std::nullopt)
    {
        const auto& tier = dynamic_cast<const Data::ShopTierPackData&>(offer);
        Post("special-offer", eventId,
            {.p1 = p1,
                .p2 = tier.Offer->CreativePackId,
                .p5 = Need(tier.Pack.Iap).id,
                .data = DescribePack(tier.Pack)});
    }
};

}

void AddSpecialOfferTrackers(ScreenTrackerTable& table)
{
    table.Add<SpecialOfferPopupScreenTracker>();
    table.Add<OfferTierStateScreenTracker>();
}

}
