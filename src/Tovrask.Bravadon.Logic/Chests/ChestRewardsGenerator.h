#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Config
{
struct ChestCatalogEntry;
struct CurrencyCatalogEntry;
}

namespace Tovrask::Bravadon::Data
{
struct CurrencyData;
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Logic
{

struct ApplicationContext;

// Rolls one reward for each slot of a chest, with its guaranteed rarity where the player can be given that.
// Grants nothing.
List<Ref<Data::CurrencyData>> GenerateChestRewards(
    const Data::PlayerUserData& player, const ApplicationContext& application, const Config::ChestCatalogEntry& chest);

// Cards stop at what the highest level needs. Of a character who needs none, they become the replacement currency.
void ConvertExtraDuplicatesToReplacementCurrency(const Data::PlayerUserData& player,
    const ApplicationContext& application, const List<Ref<Data::CurrencyData>>& rewards,
    const Config::CurrencyCatalogEntry& replacement);

}
