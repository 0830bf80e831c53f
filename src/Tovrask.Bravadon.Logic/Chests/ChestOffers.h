#pragma once

#include "Tovrask.Bravadon.Data/Chests/DailyChestData.h"

namespace Tovrask::Bravadon::Config
{
struct ChestCatalogEntry;
}

namespace Tovrask::Bravadon::Data
{
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Logic
{

struct ApplicationContext;

// Returns the minimum contents of the chest. The rarity is the first guaranteed one of which the player can get cards.
// Without such a rarity, it is the lowest one that the chest may contain.
Data::ChestOfferData GetChestOfferData(
    const Data::PlayerUserData& player, const Config::ChestCatalogEntry& chest, const ApplicationContext& application);

}
