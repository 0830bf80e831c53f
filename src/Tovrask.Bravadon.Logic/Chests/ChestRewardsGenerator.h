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

// Rolls one reward for each slot of a chest, but grants none. If the player can get cards of the chest's guaranteed
// rarity, the rewards contain cards of this rarity or a higher one.
List<Ref<Data::CurrencyData>> GenerateChestRewards(
    const Data::PlayerUserData& player, const ApplicationContext& application, const Config::ChestCatalogEntry& chest);

// Limits cards to the number that their character still needs for the highest level. If the character needs none, the
// cards become the replacement currency.
void ConvertExtraDuplicatesToReplacementCurrency(const Data::PlayerUserData& player,
    const ApplicationContext& application, const List<Ref<Data::CurrencyData>>& rewards,
    const Config::CurrencyCatalogEntry& replacement);

}
