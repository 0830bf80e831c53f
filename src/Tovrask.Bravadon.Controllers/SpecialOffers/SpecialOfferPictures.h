#pragma once

#include "Tovrask.Bravadon.Data/SpecialOffers/SpecialOfferData.h"
#include "Tovrask.Bravadon.Views/SpecialOffers/SpecialOfferUiView.h"

namespace Tovrask::AssetBundles
{
class IAssetLoaderFactory;
}

namespace Tovrask::Bravadon::Config
{
struct SpecialOffersDefaultConfig;
}

namespace Tovrask::Bravadon::Controllers
{

struct Context;

// Describes how special offers and their packs look. Throws if this version of the game has no pictures for the offer.
class SpecialOfferPictures
{
public:
    SpecialOfferPictures(Controllers::Context& context, AssetBundles::IAssetLoaderFactory& assetFactory,
        const Config::SpecialOffersDefaultConfig& looks)
        : context(context), assetFactory(assetFactory), looks(looks)
    {
    }

    Views::OfferViewData DescribeOffer(const Data::SpecialOfferData& offer) const;
    Views::TierViewBaseData DescribeTier(const Data::ShopTierPackData& tier) const;

private:
    void DescribeStarterPack(const Data::SpecialOfferPackData& pack, Views::OfferViewData& data) const;
    std::vector<Views::TierCellData> DescribeRewards(const std::vector<Data::SpecialOfferRewardData>& rewards) const;
    Views::TierCellData DescribeReward(const Data::SpecialOfferRewardData& reward) const;
    void DescribePile(const Data::SpecialOfferRewardData& reward, Views::TierCellData& cell) const;
    void DescribeCharacter(const Data::SpecialOfferRewardData& reward, Views::TierCellData& cell) const;
    const AssetBundles::ViewTemplate* TryLoad(const AssetReference& view) const;

    Controllers::Context& context;
    AssetBundles::IAssetLoaderFactory& assetFactory;
    const Config::SpecialOffersDefaultConfig& looks;
};

}
