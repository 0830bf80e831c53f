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
const Data::SpecialOfferPackData* GetOfferPackWithLowestPrice(const Data::BundleSpecialOfferData& offer); // Null: none.
const Config::ChestCatalogEntry* TryGetChestRewardCatalogEntry(const Data::StarterPackSpecialOfferData& offer);
List<Ref<Store::BackendRewardData>> GetBackendRewards(const Data::SpecialOfferPackData& pack); // For the backend.

// Made when it is missing.
Ref<Data::SpecialOfferStateData> GetOrCreateOfferStateData(
    Data::SpecialOffersStateData& offers, const Data::SpecialOfferData& offer);
void ActivateSpecialOffer( // A rotational one starts anew.
    Data::SpecialOffersStateData& offers, const Data::SpecialOfferData& offer, DateTime activationDate);
void SetSpecialOfferPackPurchased(
    Data::SpecialOffersStateData& offers, const Data::SpecialOfferData& offer, const std::string& iapId);
int GetNumberOfPurchases(const Data::SpecialOffersStateData& offers, std::string_view offerId, std::string_view iapId);

// Rotational offers rest for some rotations, unless too few are left.
void PutExpiredRotationalSpecialOffersOnCooldown(Data::SpecialOffersStateData& offers,
    const std::vector<std::shared_ptr<const Data::RotationalSpecialOfferData>>& expired);
void IncreaseRotationalSpecialOffersCooldown(Data::SpecialOffersStateData& offers);
void RemoveRotationalSpecialOffersThatPassedCooldown(Data::SpecialOffersStateData& offers, int cooldown);

void AddIapPurchaseStatistic(Data::IapStatisticsData& statistics, const std::string& iapId);
// Once a day, the last 20 of each kind.
void AddSpecialOfferTierShowStatistic(Data::IapStatisticsData& statistics, const Data::BundleSpecialOfferData& offer);

}
