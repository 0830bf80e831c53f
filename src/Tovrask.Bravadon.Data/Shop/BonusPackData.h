#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Config
{
struct ChestCatalogEntry;
}

namespace Tovrask::Bravadon::Data
{

struct CurrencyData;

// Goods that the shop sells for a currency of the game.
struct BonusPackData
{
    Ref<CurrencyData> Price;
    std::string Id;

    virtual ~BonusPackData() = default;
};

struct ChestBonusPack : BonusPackData
{
    const Config::ChestCatalogEntry* Chest = nullptr;
};

struct CurrencyBonusPack : BonusPackData
{
    Ref<CurrencyData> Reward;
};

// A pack with chests and a currency.
struct GoldOffersBonusPack : BonusPackData
{
    const Config::ChestCatalogEntry* Chest = nullptr;
    int ChestRewardAmount = 0;
    Ref<CurrencyData> RewardCurrency;
};

}
