#pragma once

#include "Tovrask.Bravadon.Controllers/Shop/ShopOfferController.h"

namespace Tovrask::Bravadon::Config
{
struct ShopOfferConfig;
}

namespace Tovrask::Bravadon::Views
{
class ShopListUiView;
}

namespace Tovrask::Bravadon::Controllers
{

// Owns the offers of a screen, and adds a cell to the screen's list for each offer. An offer may be removed from inside
// its own event.
//   scroller.Add<ShopGoldOfferController>(config, pack); scroller.ReloadData();
class ShopScrollerController
{
public:
    using Offers = std::vector<std::shared_ptr<ShopOfferController>>;

    ShopScrollerController(const ShopPlace& place, Views::ShopListUiView& list) : place(place), list(list) {}

    Event<ShopOfferController&> OnOfferAdded;
    Event<const Offers&> OnOffersReloaded;

    const Offers& ShopOffers() const { return offers; }

    template<class Offer, class... Arguments>
    Offer& Add(Arguments&&... arguments)
    {
        const auto offer = std::make_shared<Offer>(place, std::forward<Arguments>(arguments)...);
        offers.push_back(offer);
        OnOfferAdded.Raise(*offer);
        return *offer;
    }
    void AddText(const Config::ShopOfferConfig& notice);
    void Remove(ShopOfferController& offer);
    void Clear(); // Call this at the latest in the screen's OnDestroy.

    void ReloadData(); // Shows the offers that were added, and closes the gaps of removed offers.
    void Refresh(ShopOfferController& offer); // The offer fills its cell again.

private:
    const ShopPlace place;
    Views::ShopListUiView& list;
    Offers offers;
    std::map<const ShopOfferController*, Views::ShopOfferSectionCellUiView*> cells;
};

}
