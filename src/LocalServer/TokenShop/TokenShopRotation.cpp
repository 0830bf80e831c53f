#include "LocalServer/TokenShop/TokenShopRotation.h"

#include "LocalServer/Configuration/ConfigurationRoutes.h"
#include "Tovrask.Bravadon.BackendConfigs/BackendInitializationConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/SpecialOffers/SpecialOffersConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/TokenShop/TokenShopBackendConfig.h"

namespace LocalServer
{

using namespace Base;
using namespace Tovrask::Bravadon::BackendConfigs;

namespace
{

constexpr size_t FeaturedChampionCount = 3;
constexpr size_t FeaturedHeroCount = 2;

using Characters = List<Ref<SpecialOfferRewardConfig>>;

// Returns `count` characters of the list. The next week, the characters after them are returned.
Characters FeaturedInWeek(const Characters& all, size_t week, size_t count)
{
    Characters featured;
    for (size_t index = 0; index < std::min(count, all.size()); ++index)
        featured.Add(all[(week * count + index) % all.size()]);
    return featured;
}

void ChooseFeaturedCharacters(const TokenShopBackendConfig& authored, TokenShopBackendConfig& shop)
{
    const auto week = static_cast<size_t>(shop.StartDate->Ticks() / TimeSpan::TicksPerDay / 7);
    // The authored lists contain all characters that can be featured.
    shop.FeaturedItem->Rewards = FeaturedInWeek(authored.FeaturedItem->Rewards, week, /*count=*/1);
    shop.ChampionMysteryItem->Rewards =
        FeaturedInWeek(authored.ChampionMysteryItem->Rewards, week, FeaturedChampionCount);
    shop.LegendMysteryItem->Rewards = FeaturedInWeek(authored.LegendMysteryItem->Rewards, week, FeaturedHeroCount);
}

}

TokenShopRotation::TokenShopRotation(GameServer& server)
{
    const auto& authored = server.Authored<BackendInitializationConfig>("server/Configuration");
    ConfigurationRoutes& routes = server.Feature<ConfigurationRoutes>();
    // A new week may have begun since the last request.
    requestSubscription = routes.OnAsked.Subscribe(
        [&authored, &routes]
        {
            ChooseFeaturedCharacters(
                *authored.ConfigTk->TokenShopBackendConfig, *routes.configuration->ConfigTk->TokenShopBackendConfig);
        });
}

}
