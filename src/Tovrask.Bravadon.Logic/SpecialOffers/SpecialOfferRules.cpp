#include "Tovrask.Bravadon.Logic/SpecialOffers/SpecialOfferRules.h"

#include "Tovrask.Bravadon.Config/Characters/ICharacterCatalogEntry.h"
#include "Tovrask.Bravadon.Config/Chests/ChestsCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Data/Statistics/StatisticsData.h"
#include "Tovrask.Store/StorePacks.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Data;

namespace
{

constexpr size_t MostShownOffers = 20;

using PackState = Ref<SpecialOfferPackStateData>;

template<class State>
void EnsureKind(Ref<SpecialOfferStateData>& state)
{
    if (!dynamic_cast<const State*>(state.Get())) // The backend may have changed the offer's kind.
        state = New<State>();
}

PackState& GetPackState(SpecialOfferStateData& offer, const std::string& iapId)
{
    if (auto* starterPack = dynamic_cast<StarterPackSpecialOfferStateData*>(&offer))
        return starterPack->Pack; // A starter pack has only one pack.
    return Need(As<BundleSpecialOfferStateData>(&offer)).Packs[iapId];
}

Ref<Store::BackendRewardData> ToBackendReward(const SpecialOfferRewardData& reward)
{
    auto data = New<Store::BackendRewardData>();
    data->Amount = reward.Amount;
    if (const auto* chest = dynamic_cast<const Config::ChestCatalogEntry*>(reward.Reward))
    {
        data->Type = "CHEST";
        data->Value = chest->backendId;
        return data;
    }

    data->Type = "CURRENCY";
    if (const auto* currency = dynamic_cast<const Config::CurrencyCatalogEntry*>(reward.Reward))
        data->Value = currency->backendId;
    else if (const auto* character = dynamic_cast<const Config::ICharacterCatalogEntry*>(reward.Reward))
        data->Value = Need(character->upgradeCurrency).backendId; // the character's cards
    else
        throw NotImplementedException("Not implemented: " + (reward.Reward ? reward.Reward->id : ""));
    return data;
}

void AddStatistic(List<Ref<IapStatisticData>>& statistics, const std::string& id)
{
    const auto statistic = New<IapStatisticData>();
    statistic->Id = id;
    statistic->Date = DateTime::UtcNow();
    statistics.Add(statistic);
}

}

bool HasExpired(const SpecialOfferData& offer) { return offer.ExpiryDate && *offer.ExpiryDate < DateTime::UtcNow(); }

SpecialOfferType GetSpecialOfferType(const SpecialOfferData& offer)
{
    if (dynamic_cast<const RotationalSpecialOfferData*>(&offer))
        return SpecialOfferType::Rotational;
    if (dynamic_cast<const StarterPackSpecialOfferData*>(&offer))
        return SpecialOfferType::StarterPack;
    if (dynamic_cast<const UnlockSpecialOfferData*>(&offer))
        return SpecialOfferType::Unlock;

    throw ArgumentOutOfRangeException("offerData");
}

const SpecialOfferPackData* GetOfferPackWithLowestPrice(const BundleSpecialOfferData& offer)
{
    const auto found = std::ranges::min_element(offer.Packs, {}, &SpecialOfferPackData::Price);
    return found == offer.Packs.end() ? nullptr : &*found;
}

const Config::ChestCatalogEntry* TryGetChestRewardCatalogEntry(const StarterPackSpecialOfferData& offer)
{
    for (const SpecialOfferRewardData& reward : offer.Pack.Rewards)
        if (const auto* chest = dynamic_cast<const Config::ChestCatalogEntry*>(reward.Reward))
            return chest;
    return nullptr;
}

List<Ref<Store::BackendRewardData>> GetBackendRewards(const SpecialOfferPackData& pack)
{
    List<Ref<Store::BackendRewardData>> rewards;
    for (const SpecialOfferRewardData& reward : pack.Rewards)
        rewards.Add(ToBackendReward(reward));
    return rewards;
}

Ref<SpecialOfferStateData> GetOrCreateOfferStateData(SpecialOffersStateData& offers, const SpecialOfferData& offer)
{
    Ref<SpecialOfferStateData>& state = offers.Offers[offer.Id];
    switch (GetSpecialOfferType(offer))
    {
    case SpecialOfferType::StarterPack:
        EnsureKind<StarterPackSpecialOfferStateData>(state);
        break;
    case SpecialOfferType::Unlock:
        EnsureKind<UnlockSpecialOfferStateData>(state);
        break;
    case SpecialOfferType::Rotational:
        EnsureKind<RotationalSpecialOfferStateData>(state);
        break;
    }
    return state;
}

void ActivateSpecialOffer(SpecialOffersStateData& offers, const SpecialOfferData& offer, DateTime activationDate)
{
    const Ref<SpecialOfferStateData> state = GetOrCreateOfferStateData(offers, offer);
    state->ActivatedDate = activationDate;
    if (auto* rotational = dynamic_cast<RotationalSpecialOfferStateData*>(state.Get()))
    {
        // A rotational offer may return after a pause. The player can then buy all its packs again.
        rotational->NumberOfRotationsOnCooldown.reset();
        rotational->Packs.Clear();
    }
}

void SetSpecialOfferPackPurchased(
    SpecialOffersStateData& offers, const SpecialOfferData& offer, const std::string& iapId)
{
    const Ref<SpecialOfferStateData> state = GetOrCreateOfferStateData(offers, offer);
    ++GetOrCreate(GetPackState(*state, iapId)).NumberOfPurchases;
}

int GetNumberOfPurchases(const SpecialOffersStateData& offers, std::string_view offerId, std::string_view iapId)
{
    const Ref<SpecialOfferStateData>* found = offers.Offers.TryGet(offerId);
    const SpecialOfferStateData* offer = found ? found->Get() : nullptr;
    if (!offer)
        return 0;

    PackState pack; // stays null if the player has never bought the pack
    if (const auto* starterPack = dynamic_cast<const StarterPackSpecialOfferStateData*>(offer))
        pack = starterPack->Pack;
    else if (const PackState* bundlePack = Need(As<BundleSpecialOfferStateData>(offer)).Packs.TryGet(iapId))
        pack = *bundlePack;
    return pack ? pack->NumberOfPurchases : 0;
}

void PutExpiredRotationalSpecialOffersOnCooldown(
    SpecialOffersStateData& offers, const std::vector<std::shared_ptr<const RotationalSpecialOfferData>>& expired)
{
    for (const auto& offer : expired)
        As<RotationalSpecialOfferStateData>(GetOrCreateOfferStateData(offers, *offer))->NumberOfRotationsOnCooldown = 1;
}

void IncreaseRotationalSpecialOffersCooldown(SpecialOffersStateData& offers)
{
    for (const auto [id, state] : offers.Offers)
        if (auto* rotational = dynamic_cast<RotationalSpecialOfferStateData*>(state.Get()))
            if (rotational->NumberOfRotationsOnCooldown)
                ++*rotational->NumberOfRotationsOnCooldown;
}

void RemoveRotationalSpecialOffersThatPassedCooldown(SpecialOffersStateData& offers, int cooldown)
{
    offers.Offers.RemoveIf(
        [=](const std::string&, const auto& state)
        {
            const auto* rotational = dynamic_cast<const RotationalSpecialOfferStateData*>(state.Get());
            return rotational && rotational->NumberOfRotationsOnCooldown &&
                   *rotational->NumberOfRotationsOnCooldown >= cooldown;
        });
}

void AddIapPurchaseStatistic(IapStatisticsData& statistics, const std::string& iapId)
{
    AddStatistic(statistics.IapPurchases, iapId);
}

void AddSpecialOfferTierShowStatistic(IapStatisticsData& statistics, const BundleSpecialOfferData& offer)
{
    List<Ref<IapStatisticData>>& shown =
        GetSpecialOfferType(offer) == SpecialOfferType::Rotational
            ? statistics.RotationalSpecialOfferTierShows
            : statistics.UnlockSpecialOfferTierShows;
    const auto isOfToday = [&](const auto& entry)
    { return entry->Id == offer.Id && entry->Date && entry->Date->ToLocal().Date() == DateTime::Today(); };
    if (std::ranges::any_of(shown, isOfToday))
        return;

    AddStatistic(shown, offer.Id);
    while (shown.size() > MostShownOffers)
        shown.RemoveAt(0);
}

}
