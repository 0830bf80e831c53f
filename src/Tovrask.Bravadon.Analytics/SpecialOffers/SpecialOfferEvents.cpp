#include "Tovrask.Bravadon.Analytics/SpecialOffers/SpecialOfferEvents.h"

#include "Tovrask.Bravadon.Analytics/Rewards/RewardGcTracker.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Leagues/LeaguesCatalog.h"
#include "Tovrask.Bravadon.Config/Shop/IapsCatalog.h"
#include "Tovrask.Bravadon.Data/SpecialOffers/SpecialOfferData.h"

#include <span>

namespace Tovrask::Bravadon::Analytics
{

namespace
{

struct OfferContent
{
    const char* TypeName; // the backend's name for this type of offer
    std::span<const Data::SpecialOfferPackData> Packs = {};
    bool IsKnown = true;
};

OfferContent GetContent(const Data::SpecialOfferData& offer)
{
    if (const auto* starterPack = dynamic_cast<const Data::StarterPackSpecialOfferData*>(&offer))
        return {.TypeName = "starter-pack", .Packs = {&starterPack->Pack, /*count=*/1}};
    if (const auto* rotational = dynamic_cast<const Data::RotationalSpecialOfferData*>(&offer))
        return {.TypeName = "rotation-offer", .Packs = rotational->Packs};
    if (const auto* unlock = dynamic_cast<const Data::UnlockSpecialOfferData*>(&offer))
        return {.TypeName = "unlock-offer", .Packs = unlock->Packs};
    return {.TypeName = "unknown offer type", .IsKnown = false};
}

Ref<Schema::SpecialOfferBqItem> DescribeItem(const Data::SpecialOfferRewardData& reward)
{
    const Config::CatalogEntry& entry = Need(reward.Reward);
    const auto* character = dynamic_cast<const Config::ICharacterCatalogEntry*>(&entry);
    const auto item = New<Schema::SpecialOfferBqItem>();
    item->Type = GetAnalyticsRewardType(entry);
    item->Id = entry.id;
    item->League = character && character->unlockLeague ? character->unlockLeague->id : "";
    item->Amount = reward.Amount;
    return item;
}

}

Ref<Schema::SpecialOfferBqData> DescribeSpecialOffer(const Data::SpecialOfferData& offer)
{
    const OfferContent content = GetContent(offer);
    const auto data = New<Schema::SpecialOfferBqData>();
    data->OfferDurationLeft = GetDurationLeft(offer);
    data->OfferType = content.TypeName;
    if (!content.IsKnown)
    {
        data->Currency = content.TypeName; // For an unknown offer, the backend expects the same text in both fields.
        return data;
    }
    if (!content.Packs.empty())
        data->Currency = content.Packs[0].FormattedPrice; // The backend expects a price with its currency here.
    data->Packs = List<Ref<Schema::SpecialOfferBqPack>>::New();
    for (const Data::SpecialOfferPackData& pack : content.Packs)
        data->Packs.Add(DescribePack(pack));
    return data;
}

Ref<Schema::SpecialOfferBqPack> DescribePack(const Data::SpecialOfferPackData& pack)
{
    const auto data = New<Schema::SpecialOfferBqPack>();
    data->Id = Need(pack.Iap).id;
    data->ValueLabel = pack.Value;
    data->Purchases = pack.NumberOfPurchases;
    data->OfferLimit = pack.Limit;
    data->Price = pack.FormattedPrice;
    data->Items = List<Ref<Schema::SpecialOfferBqItem>>::New();
    for (const Data::SpecialOfferRewardData& reward : pack.Rewards)
        data->Items.Add(DescribeItem(reward));
    return data;
}

std::string GetDurationLeft(const Data::SpecialOfferData& offer)
{
    const TimeSpan left = offer.ExpiryDate ? *offer.ExpiryDate - DateTime::UtcNow() : TimeSpan();
    return Format("{0}:{1}:{2}", left.Hours(), left.Minutes(), left.Seconds());
}

}
