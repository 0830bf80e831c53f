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

    // Grants the chest's rewards and returns their cards. If the rewards cannot be rolled, it throws and changes
    // nothing. Does not save the player.
    std::vector<Data::GridReward> OpenChest(const Config::ChestCatalogEntry& chest) const;

    // For chests that have a price. Call GetCurrencyRewards before the payment, because this function throws if the
    // rewards cannot be rolled. After the payment, OpenChest grants these rewards.
    List<Ref<Data::CurrencyData>> GetCurrencyRewards(const Config::ChestCatalogEntry& chest) const;
    std::vector<Data::GridReward> OpenChest(
        const Config::ChestCatalogEntry& chest, const List<Ref<Data::CurrencyData>>& rewards) const;

private:
    Data::PlayerUserData& player;
    const ApplicationContext& application;
    IBanker& banker;
};

}
