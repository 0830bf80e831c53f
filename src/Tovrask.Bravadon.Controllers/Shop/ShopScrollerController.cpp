#include "Tovrask.Bravadon.Controllers/Shop/ShopScrollerController.h"

#include "Base/MainLoop.h"
#include "Tovrask.AssetBundles/ViewTemplate.h"
#include "Tovrask.Bravadon.Config/Shop/ShopOfferConfigs.h"
#include "Tovrask.Bravadon.Views/Shop/ShopListUiView.h"

namespace Tovrask::Bravadon::Controllers
{

void ShopScrollerController::AddText(const Config::ShopOfferConfig& notice)
{
    Add<ShopOfferController>(notice.offerPrefab);
}

void ShopScrollerController::Remove(ShopOfferController& offer)
{
    // Keeps the offer a little longer, because one of its events may still be running.
    MainLoop::Post([kept = offer.shared_from_this()] {});
    offer.Dispose();
    if (const auto cell = cells.extract(&offer))
        list.RemoveCell(*cell.mapped());
    std::erase(offers, offer.shared_from_this());
}

void ShopScrollerController::Clear()
{
    while (!offers.empty())
        Remove(*offers.front());
    list.SeenDetector.ResetOffers();
}

// Shows the offers that were added, and closes the gaps of removed offers.
void ShopScrollerController::ReloadData()
{
    OnOffersReloaded.Raise(offers);
    for (const auto& offer : offers)
    {
        if (cells.contains(offer.get()))
            continue; // This offer is already shown.

        auto& cell = list.AddCell(place.AssetFactory.Load<AssetBundles::ViewTemplate>(offer->View));
        cells.emplace(offer.get(), &cell);
        offer->SetUpViewData(cell);
        if (offer->OfferData)
            list.SeenDetector.SetOfferView(offer->OfferData, cell);
    }
    list.Arrange();
}

void ShopScrollerController::Refresh(ShopOfferController& offer)
{
    offer.Dispose(); // ends the subscriptions, so that SetUpViewData can subscribe again
    offer.SetUpViewData(*cells.at(&offer));
    list.Arrange();
}

}
