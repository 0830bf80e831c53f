#include "Tovrask.Bravadon.Logic/TokenShop/TokenShopOffers.h"

#include "Tovrask.Bravadon.BackendConfigs/SpecialOffers/SpecialOffersConfig.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Synergies/SynergiesCatalog.h"
#include "Tovrask.Bravadon.Logic/BackendConfigs/InitializationConfigRules.h"
#include "Tovrask.Bravadon.Logic/Characters/MissingDuplicates.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"

#include <algorithm>

namespace Tovrask::Bravadon::Logic
{

using namespace BackendConfigs;
using namespace Config;

void FeaturedItem::AdjustOfferWithMaxLevel(int neededCards)
{
    IsMaxLevel = neededCards <= 0;
    if (IsMaxLevel || neededCards >= DuplicateCount)
        return;

    const float share = static_cast<float>(neededCards) / static_cast<float>(DuplicateCount);
    Price = ToInt32(RoundEven(share * static_cast<float>(Price)));
    DuplicateCount = neededCards;
}

std::optional<FeaturedItem> TryGetFeaturedItem(
    const TokenShopBackendConfig& cycle, const Data::PlayerUserData& player, const ApplicationContext& application)
{
    if (!cycle.FeaturedItem || cycle.FeaturedItem->Rewards.empty())
        return std::nullopt;

    const SpecialOfferRewardConfig& reward = *cycle.FeaturedItem->Rewards[0];
    FeaturedItem item{.DuplicateCount = reward.Amount, .Price = cycle.FeaturedItem->Price};
    if (reward.Type == BackendRewardType::Champion)
        item.Character = application.Catalogs.ChampionsCatalog->GetEntry(reward.Id);
    else if (reward.Type == BackendRewardType::Hero)
        item.Character = application.Catalogs.HeroesCatalog->GetEntry(reward.Id);
    if (!item.Character)
        return std::nullopt;

    item.AdjustOfferWithMaxLevel(GetMissingDuplicates(player, application, *item.Character));
    return item;
}

std::vector<const OriginsCatalogEntry*> GetMysteryPoolOrigins(
    const TokenShopBackendConfig& cycle, const Catalogs& catalogs)
{
    std::vector<const OriginsCatalogEntry*> origins;
    const auto collect = [&origins](const auto& pool, const auto& catalog, auto origin)
    {
        if (!pool)
            return;

        for (const auto* const character : GetRewardsAsCatalogEntries(*pool, catalog))
        {
            if (character && character->*origin && !std::ranges::count(origins, character->*origin))
                origins.push_back(character->*origin);
        }
    };
    collect(cycle.ChampionMysteryItem, *catalogs.ChampionsCatalog, &ChampionCatalogEntry::origin);
    collect(cycle.LegendMysteryItem, *catalogs.HeroesCatalog, &HeroCatalogEntry::relatedOrigin);
    if (origins.empty())
        origins.push_back(catalogs.OriginsCatalog->entries.front());
    return origins;
}

}
