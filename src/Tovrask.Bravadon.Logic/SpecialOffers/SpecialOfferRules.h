#pragma once

#include "Tovrask.Bravadon.Data/SpecialOffers/SpecialOfferData.h"
#include "Tovrask.Bravadon.Data/SpecialOffers/SpecialOffersStateData.h"

namespace Tovrask::Bravadon::Config
{
struct ChestCatalogEntry;
}

namespace Tovrask::Bravadon::Data
{
struct IapStatisticsData;
}

namespace Tovrask::Store
{
struct BackendRewardData;
}

namespace Tovrask::Bravadon::Logic
{

bool HasExpired(const Data::SpecialOfferData& offer);
Data::SpecialOfferType GetSpecialOfferType(const Data::SpecialOfferData& offer);
// Null if the offer has no packs.
const Data::SpecialOfferPackData* GetOfferPackWithLowestPrice(const Data::BundleSpecialOfferData& offer);
const Config::ChestCatalogEntry* TryGetChestRewardCatalogEntry(const Data::StarterPackSpecialOfferData& offer);
List<Ref<Store::BackendRewardData>> GetBackendRewards(const Data::SpecialOfferPackData& pack);

// Creates the state if it is missing or was made for another kind of offer.
Ref<Data::SpecialOfferStateData> GetOrCreateOfferStateData(
    Data::SpecialOffersStateData& offers, const Data::SpecialOfferData& offer);
// Starts the offer. Also resets the purchases if the offer is rotational.
void ActivateSpecialOffer(
    Data::SpecialOffersStateData& offers, const Data::SpecialOfferData& offer, DateTime activationDate);
void SetSpecialOfferPackPurchased(
    Data::SpecialOffersStateData& offers, const Data::SpecialOfferData& offer, const std::string& iapId);
int GetNumberOfPurchases(const Data::SpecialOffersStateData& offers, std::string_view offerId, std::string_view iapId);

// After its end, a rotational offer pauses for some rotations, unless too few other offers are left.
void PutExpiredRotationalSpecialOffersOnCooldown(Data::SpecialOffersStateData& offers,
    const std::vector<std::shared_ptr<const Data::RotationalSpecialOfferData>>& expired);
void IncreaseRotationalSpecialOffersCooldown(Data::SpecialOffersStateData& offers);
void RemoveRotationalSpecialOffersThatPassedCooldown(Data::SpecialOffersStateData& offers, int cooldown);

void AddIapPurchaseStatistic(Data::IapStatisticsData& statistics, const std::string& iapId);
// Records each offer at most once a day. Keeps the last 20 entries for rotational offers, and the last 20 for unlock
// offers.
void AddSpecialOfferTierShowStatistic(Data::IapStatisticsData& statistics, const Data::BundleSpecialOfferData& offer);

}
