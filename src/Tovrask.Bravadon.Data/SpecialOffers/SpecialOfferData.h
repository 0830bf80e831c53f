#pragma once

#include "Tovrask.Bravadon.Data/Shop/ShopOfferData.h"

namespace Tovrask::Bravadon::Config
{
struct CatalogEntry;
struct IapCatalogEntry;
}

namespace Tovrask::Bravadon::Data
{

struct SpecialOfferRewardData
{
    const Config::CatalogEntry* Reward = nullptr;
    int Amount = 0;
    std::string LocalizedDescription;
    bool IsRandom = false; // If true, the reward is drawn at random, and again each time the game creates this data.
};

struct SpecialOfferPackData
{
    const Config::IapCatalogEntry* Iap = nullptr;
    std::string FormattedPrice;
    float Price = 0;
    int Limit = 0;
    int NumberOfPurchases = 0;
    float Value = 0;
    std::optional<int> Tier;
    std::string BackgroundColor;
    std::string RewardBackgroundColor;
    std::string LimitBackgroundColor;
    std::vector<SpecialOfferRewardData> Rewards;

    bool IsSoldOut() const { return NumberOfPurchases >= Limit; }
};

struct SpecialOfferData
{
    std::string Id;
    std::optional<int64_t> Duration; // Seconds.
    std::optional<DateTime> ExpiryDate;
    std::string LocalizedTitle;
    std::string CreativePackId; // decides which pictures the offer has
    std::string BackgroundColor;

    virtual ~SpecialOfferData() = default;
};

struct StarterPackSpecialOfferData : SpecialOfferData
{
    SpecialOfferPackData Pack;
};

struct BundleSpecialOfferData : SpecialOfferData
{
    std::vector<SpecialOfferPackData> Packs;
};

struct RotationalSpecialOfferData : BundleSpecialOfferData
{
};

struct UnlockSpecialOfferData : BundleSpecialOfferData
{
    std::string LeagueId; // the lowest league in which the offer is sold
};

struct SpecialOfferCustomData
{
    std::string Id;

    const std::string& AsString() const { return Id; }
};

template<class T>
struct ShopSpecialOfferData : ShopOfferData
{
    std::shared_ptr<const T> Offer;

    explicit ShopSpecialOfferData(std::shared_ptr<const T> offer) : Offer(std::move(offer))
    {
        IsOfferPurchasable = true;
    }
};

using ShopSpecialOfferBundleData = ShopSpecialOfferData<BundleSpecialOfferData>;
using ShopSpecialOfferStarterPackData = ShopSpecialOfferData<StarterPackSpecialOfferData>;

// One pack of a bundle, for a cell in the shop.
struct ShopTierPackData : ShopSpecialOfferBundleData
{
    SpecialOfferPackData Pack;
    int Number; // from 1

    ShopTierPackData(std::shared_ptr<const BundleSpecialOfferData> offer, SpecialOfferPackData pack, int number)
        : ShopSpecialOfferData(std::move(offer)), Pack(std::move(pack)), Number(number)
    {
    }
    bool IsSoldOut() const { return Pack.IsSoldOut(); }
};

}
