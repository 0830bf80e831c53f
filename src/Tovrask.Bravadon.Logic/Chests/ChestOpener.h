#pragma once

#include "Tovrask.Bravadon.Data/Rewards/RoundReward.h"

namespace Tovrask::Bravadon::Config
{
struct ChestCatalogEntry;
}

namespace Tovrask::Bravadon::Data
{
struct CurrencyData;
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Logic
{

class IBanker;
struct ApplicationContext;

class ChestOpener
{
public:
    ChestOpener(Data::PlayerUserData& player, const ApplicationContext& application, IBanker& banker)
        : player(player), application(application), banker(banker)
    {
    }

    // Grants what is inside and answers its cards. A chest that cannot be rolled changes nothing. Does not save.
    std::vector<Data::GridReward> OpenChest(const Config::ChestCatalogEntry& chest) const;

    // The two halves of that, for those who must know that the chest can be rolled before they take its price.
    List<Ref<Data::CurrencyData>> GetCurrencyRewards(const Config::ChestCatalogEntry& chest) const;
    std::vector<Data::GridReward> OpenChest(
        const Config::ChestCatalogEntry& chest, const List<Ref<Data::CurrencyData>>& rewards) const;

private:
    Data::PlayerUserData& player;
    const ApplicationContext& application;
    IBanker& banker;
};

}
