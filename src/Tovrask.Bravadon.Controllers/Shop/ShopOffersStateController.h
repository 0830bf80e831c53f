#pragma once

#include "Tovrask.Bravadon.Controllers/Shop/ShopStateController.h"

namespace Tovrask::Bravadon::Controllers
{

// The first page of the shop: the battle pass, starter packs and the deals of the day.
class ShopOffersStateController : public ShopStateController
{
public:
    ShopOffersStateController(ShopStateArgs args, Controllers::Context& context);

    Logic::ShopOffersStateModel Model;
    Logic::ShopStateModel& ShopModel() override { return Model; }

protected:
    Task<> LoadAsync() override;
    void OnCreate() override;
    void OnBringToFront() override;

private:
    void CreateOffers();
    void CreateDailyDeals();
    void RenewDailyDeals(); // does nothing while today's deals are still running
    void CreateStarterPackOffer(const std::shared_ptr<Data::ShopSpecialOfferStarterPackData>& starterPack);
    void RemoveWhenOver(ShopOfferController& offer);

    ShopOfferController* dailyDeals = nullptr; // null while there are no deals
    List<Ref<Data::DailyDealData>> shownDeals;
};

}
