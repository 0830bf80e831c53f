#pragma once

#include "Tovrask.Bravadon.Data/Rewards/GridRewardPresent.h"

namespace Tovrask::Bravadon::Config
{
struct CatalogEntry;
}

namespace Tovrask::Bravadon::Data
{
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Logic
{

struct ApplicationContext;
class IBanker;

// The goods of one purchase. Add looks them up and draws the contents of chests, which may throw. The player only gets
// the goods when Grant is called.
class Parcel
{
public:
    Parcel(Data::PlayerUserData& player, const ApplicationContext& application)
        : player(player), application(application)
    {
    }

    void Add(const Config::CatalogEntry& goods, int amount); // a chest, a currency, or a character (adds its cards)

    std::vector<std::shared_ptr<Data::GridRewardPresent>> Grant(IBanker& banker) const;

private:
    struct Item
    {
        const Config::ChestCatalogEntry* chest; // null if the rewards come without a chest
        List<Ref<Data::CurrencyData>> rewards;
    };

    std::shared_ptr<Data::GridRewardPresent> GrantChest(const Item& item, IBanker& banker) const;
    std::shared_ptr<Data::GridRewardPresent> GrantCurrency(const Item& item, IBanker& banker) const;

    Data::PlayerUserData& player;
    const ApplicationContext& application;
    std::vector<Item> items;
};

}
