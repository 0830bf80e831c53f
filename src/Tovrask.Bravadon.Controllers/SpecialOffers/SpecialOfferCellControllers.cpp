#include "Tovrask.Bravadon.Controllers/SpecialOffers/SpecialOfferCellControllers.h"

#include "Tovrask.Bravadon.Config/Shop/ShopOfferConfigs.h"
#include "Tovrask.Bravadon.Config/SpecialOffers/SpecialOffersDefaultConfig.h"
#include "Tovrask.Bravadon.Controllers/Shop/ShopScreens.h"
#include "Tovrask.Bravadon.Controllers/SpecialOffers/SpecialOfferPictures.h"
#include "Tovrask.Bravadon.Controllers/SpecialOffers/SpecialOfferScreens.h"
#include "Tovrask.Bravadon.Logic/SpecialOffers/SpecialOfferStateModels.h"

namespace Tovrask::Bravadon::Controllers
{

namespace
{

const AssetReference& GetCellTemplate(const Config::ShopPacksStateConfig& config, const Data::SpecialOfferData& offer)
{
    const bool isLeagueOffer =
        config.specialOffersShopDefaultConfig->TryGetOfferFromId(offer.CreativePackId).isLeagueOffer;
    return (isLeagueOffer ? config.heroBundleOfferConfig : config.tierBundleOfferConfig)->offerPrefab;
}

SpecialOfferPictures GetPictures(const ShopPlace& place, const Config::SpecialOffersDefaultConfig& looks)
{
    return {place.Context, place.AssetFactory, looks};
}

}

ShopSpecialOfferController::ShopSpecialOfferController(const ShopPlace& place,
    const Config::ShopPacksStateConfig& config, std::shared_ptr<const Data::ShopSpecialOfferBundleData> bundle)
    : ShopOfferController(place, GetCellTemplate(config, *bundle->Offer), bundle),
      offer(bundle->Offer),
      viewData(GetPictures(place, *config.specialOffersShopDefaultConfig).DescribeOffer(*offer))
{
}

void ShopSpecialOfferController::SetUpViewData(Views::ShopOfferSectionCellUiView& cell)
{
    Views::SpecialOfferUiView& view = *As<Views::SpecialOfferUiView>(&cell);
    view.SetData(viewData);
    Listen(view.OnPurchaseButtonClicked(), [this] { PushTiersState(); });
    BindCountdown(view.OfferTimerUiView(), offer->ExpiryDate);
}

void ShopSpecialOfferController::PushTiersState()
{
    OnOfferClicked.Raise(OfferData);
    Push(NewOfferTierState(place.Context, {offer, place.Screen.Id()}));
}

void SpecialOfferPackController::Buy(
    std::shared_ptr<const Data::SpecialOfferData> offer, const Data::SpecialOfferPackData& pack)
{
    if (Logic::IsPackOutdated(*place.Context.User.CurrentPlayer(), *offer, pack))
        return OnShopRefreshRequested.Raise();

    OnOfferClicked.Raise(OfferData);
    Push(NewSpecialOfferPurchaseState(place.Context,
        {
            .OfferData = std::move(offer),
            .PackData = pack,
            .OnBuySuccess = WhileAlive([this] { OnBuySuccess.Raise(OfferData); }),
            .OnRewardPresentingCompleted = WhileAlive([this] { OnShopRefreshRequested.Raise(); }),
        }));
}

void SpecialOfferPackController::ExplainChests() { Push(NewChestInfoMessage(place.Context)); }

ShopStarterPackOfferController::ShopStarterPackOfferController(const ShopPlace& place,
    const Config::ShopOfferConfig& config, const Config::SpecialOffersDefaultConfig& looks,
    std::shared_ptr<const Data::ShopSpecialOfferStarterPackData> starterPack)
    : SpecialOfferPackController(place, config.offerPrefab, starterPack),
      offer(starterPack->Offer),
      viewData(GetPictures(place, looks).DescribeOffer(*offer))
{
}

void ShopStarterPackOfferController::SetUpViewData(Views::ShopOfferSectionCellUiView& cell)
{
    Views::SpecialOfferUiView& view = *As<Views::SpecialOfferUiView>(&cell);
    view.SetData(viewData);
    Listen(view.OnPurchaseButtonClicked(), [this] { Buy(offer, offer->Pack); });
    Listen(view.OnChestInfoButtonClicked(), [this] { ExplainChests(); });
}

TierPackController::TierPackController(const ShopPlace& place, AssetReference view,
    const Config::SpecialOffersDefaultConfig& looks, std::shared_ptr<const Data::ShopTierPackData> tier)
    : SpecialOfferPackController(place, std::move(view), tier),
      tier(tier),
      viewData(GetPictures(place, looks).DescribeTier(*tier))
{
}

void TierPackController::SetUpViewData(Views::ShopOfferSectionCellUiView& cell)
{
    Views::TierPackUiView& view = *As<Views::TierPackUiView>(&cell);
    view.SetData(viewData);
    Listen(view.OnPurchaseButtonClicked(), [this] { Buy(tier->Offer, tier->Pack); });
    Listen(view.OnChestInfoButtonClicked(), [this] { ExplainChests(); });
}

}
