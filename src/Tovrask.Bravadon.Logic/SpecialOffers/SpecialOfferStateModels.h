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

    const std::shared_ptr<const Data::BundleSpecialOfferData>& OfferData() const
    {
        return offerData;
    } // Null: it is gone.
    void UpdateOfferData();

    std::vector<std::shared_ptr<Data::ShopTierPackData>> GetPacks() const; // By tier; those that are sold out last.
    void AddSpecialOfferTierShowStatistic();

private:
    const std::string offerId;
    std::shared_ptr<const Data::BundleSpecialOfferData> offerData;
};

// A purchase that was pending may have ended since the pack was read.
bool IsPackOutdated(
    const Data::PlayerUserData& player, const Data::SpecialOfferData& offer, const Data::SpecialOfferPackData& pack);
bool CanBuyPack(
    const Data::PlayerUserData& player, const Data::SpecialOfferData& offer, const Data::SpecialOfferPackData& pack);
Ref<Store::InAppPurchaseData> GetInAppPurchaseData(
    const Data::SpecialOfferData& offer, const Data::SpecialOfferPackData& pack);

// SpecialOffersPopupProvider goes by this when it chooses the next one.
void MarkOfferPopupAsShown(Data::PlayerUserData& player, const Data::SpecialOfferData& offer, bool isFirstTimePopup);

}
