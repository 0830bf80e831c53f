#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::BackendConfigs
{

// What reaching a level costs, for each rarity.
struct CharacterUpgradePriceListRow : Record
{
    int Level = 0;        // To be reached.
    std::string Currency; // "tokens" for the cards.
    int Common = 0;
    int Rare = 0;
    int Legendary = 0;
    int Mythic = 0;
    RECORD_TYPE
};

// One row for each level, from the first.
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

// What the rows of a level add up to for one rarity.
struct CharacterUpgradePrice
{
    int TokenCurrencyPrice = 0; // Cards.
    std::optional<SheetCurrencyData> SecondCurrencyPrice;
};

}
