#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::BackendConfigs
{

// The price of reaching a level, for each rarity.
struct CharacterUpgradePriceListRow : Record
{
    int Level = 0;        // the level to reach
    std::string Currency; // "tokens" stands for the character's cards
    int Common = 0;
    int Rare = 0;
    int Legendary = 0;
    int Mythic = 0;
    RECORD_TYPE
};

// A row for one hero level. The table contains the rows in ascending order, from level 1.
struct HeroLevelMultiplierRow : Record
{
    float HealthMultiplier = 0;
    RECORD_TYPE
};

struct SheetCurrencyData
{
    std::string ConfigId;
    int Amount = 0;
};

// The whole price of a level for one rarity, from all rows of this level.
struct CharacterUpgradePrice
{
    int TokenCurrencyPrice = 0; // number of cards
    std::optional<SheetCurrencyData> SecondCurrencyPrice;
};

}
