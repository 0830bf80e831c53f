#pragma once

#include "Tovrask.Bravadon.Controllers/Shop/ShopOfferController.h"
#include "Tovrask.Bravadon.Data/SpecialOffers/SpecialOfferData.h"
#include "Tovrask.Bravadon.Views/SpecialOffers/SpecialOfferUiView.h"

namespace Tovrask::Bravadon::Config
{
struct ShopOfferConfig;
struct ShopPacksStateConfig;
struct SpecialOffersDefaultConfig;
}

namespace Tovrask::Bravadon::Controllers
{

// The constructors of these classes throw if this version of the game has no pictures for the offer.

// A bundle in the shop's list of packs. The button opens the page with the bundle's own packs. When the bundle expires,
// the cell requests a refresh of the shop.
class ShopSpecialOfferController : public ShopOfferController
{
public:
    ShopSpecialOfferController(const ShopPlace& place, const Config::ShopPacksStateConfig& config,
        std::shared_ptr<const Data::ShopSpecialOfferBundleData> bundle);

    void SetUpViewData(Views::ShopOfferSectionCellUiView& cell) override;

private:
    void PushTiersState();

    const std::shared_ptr<const Data::BundleSpecialOfferData> offer;
    const Views::OfferViewData viewData;
};

// A cell that sells one pack of a special offer. After the pack's rewards have been shown, the cell requests a refresh
// of the shop.
class SpecialOfferPackController : public ShopOfferController
{
public:
    using ShopOfferController::ShopOfferController;

    bool IsPaidWithMoney() const override { return true; }

protected:
    void Buy(std::shared_ptr<const Data::SpecialOfferData> offer, const Data::SpecialOfferPackData& pack);
    void ExplainChests();
};

class ShopStarterPackOfferController : public SpecialOfferPackController
{
public:
    ShopStarterPackOfferController(const ShopPlace& place, const Config::ShopOfferConfig& config,
        const Config::SpecialOffersDefaultConfig& looks,
        std::shared_ptr<const Data::ShopSpecialOfferStarterPackData> starterPack);

    void SetUpViewData(Views::ShopOfferSectionCellUiView& cell) override;

private:
    const std::shared_ptr<const Data::StarterPackSpecialOfferData> offer;
    const Views::OfferViewData viewData;
};

class TierPackController : public SpecialOfferPackController
{
public:
    TierPackController(const ShopPlace& place, AssetReference view, const Config::SpecialOffersDefaultConfig& looks,
        std::shared_ptr<const Data::ShopTierPackData> tier);

    void SetUpViewData(Views::ShopOfferSectionCellUiView& cell) override;

private:
    const std::shared_ptr<const Data::ShopTierPackData> tier;
    const Views::TierViewBaseData viewData;
};

}
