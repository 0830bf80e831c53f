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

// Returns the minimum contents of the chest. ChestRarity is the first guaranteed rarity of which the player can get
// cards. If there is none, it is the lowest rarity that the chest may contain.
Data::ChestOfferData GetChestOfferData(
    const Data::PlayerUserData& player, const Config::ChestCatalogEntry& chest, const ApplicationContext& application);

}
