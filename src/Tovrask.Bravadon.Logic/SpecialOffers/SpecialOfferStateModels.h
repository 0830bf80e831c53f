#pragma once

#include "Tovrask.Bravadon.Logic/Shop/ShopStateModels.h"

namespace Tovrask::Bravadon::Logic
{

// The packs of one bundle, for as long as it is on sale.
class OfferTierStateModel : public ShopStateModel
{
public:
    OfferTierStateModel(const UserContext& user, const ApplicationContext& application, std::string offerId)
        : ShopStateModel(user, application), offerId(std::move(offerId))
    {
    }

    // Returns null if the bundle was not on sale at the last update.
    const std::shared_ptr<const Data::BundleSpecialOfferData>& OfferData() const { return offerData; }
    void UpdateOfferData();

    std::vector<std::shared_ptr<Data::ShopTierPackData>> GetPacks() const; // sorted by tier, sold-out packs last
    void AddSpecialOfferTierShowStatistic();

private:
    const std::string offerId;
    std::shared_ptr<const Data::BundleSpecialOfferData> offerData;
};

// Returns true if the number of purchases has changed since `pack` was created, for example by a pending purchase.
bool IsPackOutdated(
    const Data::PlayerUserData& player, const Data::SpecialOfferData& offer, const Data::SpecialOfferPackData& pack);
bool CanBuyPack(
    const Data::PlayerUserData& player, const Data::SpecialOfferData& offer, const Data::SpecialOfferPackData& pack);
Ref<Store::InAppPurchaseData> GetInAppPurchaseData(
    const Data::SpecialOfferData& offer, const Data::SpecialOfferPackData& pack);

// Records that the offer has popped up. SpecialOffersPopupProvider uses this to choose the next offer.
void MarkOfferPopupAsShown(Data::PlayerUserData& player, const Data::SpecialOfferData& offer, bool isFirstTimePopup);

}
