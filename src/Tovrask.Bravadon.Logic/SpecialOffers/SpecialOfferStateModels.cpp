#include "Tovrask.Bravadon.Logic/SpecialOffers/SpecialOfferStateModels.h"

#include "Tovrask.Bravadon.Config/Shop/IapsCatalog.h"
#include "Tovrask.Bravadon.Data/SpecialOffers/SpecialOffersStateData.h"
#include "Tovrask.Bravadon.Data/Statistics/StatisticsData.h"
#include "Tovrask.Bravadon.Logic/SpecialOffers/SpecialOfferRules.h"
#include "Tovrask.Bravadon.Logic/SpecialOffers/SpecialOffersProvider.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Data;

namespace
{

void MarkFirstTimePopupAsShown(SpecialOffersStateData& state, const SpecialOfferData& offer)
{
    switch (GetSpecialOfferType(offer))
    {
    case SpecialOfferType::StarterPack:
        state.FirstTimeStarterPackOfferShown = true;
        state.ShowStarterPackOfferNotification = true; // shows a badge on the shop
        break;
    case SpecialOfferType::Rotational:
        state.FirstTimeRotationalOfferShown = true;
        break;
    case SpecialOfferType::Unlock:
        const std::string& league = As<const UnlockSpecialOfferData>(&offer)->LeagueId;
        if (state.FirstTimeUnlockOffersShown.Contains(league))
            return;
        state.FirstTimeUnlockOffersShown.Add(league);
        // The next secondary popup shows another kind of offer.
        state.LastSecondaryPopupOfferTypeShown = SpecialOfferType::Unlock;
    }
}

}

void OfferTierStateModel::UpdateOfferData()
{
    offerData = std::dynamic_pointer_cast<const BundleSpecialOfferData>(
        SpecialOffersProvider(application, Player()).TryGetAvailableOffer(offerId));
}

std::vector<std::shared_ptr<ShopTierPackData>> OfferTierStateModel::GetPacks() const
{
    std::vector<std::shared_ptr<ShopTierPackData>> packs;
    for (const SpecialOfferPackData& pack : offerData->Packs)
    {
        const int number = static_cast<int>(packs.size()) + 1;
        packs.push_back(std::make_shared<ShopTierPackData>(offerData, pack, number));
    }
    // Packs that are sold out come last.
    std::ranges::stable_sort(packs, {}, [](const auto& pack) { return pack->IsSoldOut(); });
    return packs;
}

void OfferTierStateModel::AddSpecialOfferTierShowStatistic()
{
    if (offerData)
        Logic::AddSpecialOfferTierShowStatistic(*Player().Statistics->IapStatistics, *offerData);
}

bool IsPackOutdated(const PlayerUserData& player, const SpecialOfferData& offer, const SpecialOfferPackData& pack)
{
    return GetNumberOfPurchases(*player.SpecialOffers, offer.Id, pack.Iap->id) != pack.NumberOfPurchases;
}

bool CanBuyPack(const PlayerUserData& player, const SpecialOfferData& offer, const SpecialOfferPackData& pack)
{
    if (HasExpired(offer))
        return false;

    // The player may have bought the pack after `pack` was created.
    const int purchases = GetNumberOfPurchases(*player.SpecialOffers, offer.Id, pack.Iap->id);
    return std::max(pack.NumberOfPurchases, purchases) < pack.Limit;
}

Ref<Store::InAppPurchaseData> GetInAppPurchaseData(const SpecialOfferData& offer, const SpecialOfferPackData& pack)
{
    const auto purchase = New<Store::InAppPurchaseData>();
    purchase->IapId = pack.Iap->id;
    purchase->Items = GetBackendRewards(pack);
    purchase->CustomData = offer.Id;
    return purchase;
}

void MarkOfferPopupAsShown(PlayerUserData& player, const SpecialOfferData& offer, bool isFirstTimePopup)
{
    SpecialOffersStateData& state = *player.SpecialOffers;
    if (isFirstTimePopup)
        return MarkFirstTimePopupAsShown(state, offer);

    state.LastSecondaryPopupOfferTypeShown = GetSpecialOfferType(offer);
    state.LastSecondaryPopupShownTournamentNumber = player.NumberOfTournamentsPlayed();
}

}
