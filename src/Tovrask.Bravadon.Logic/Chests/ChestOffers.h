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

// The least that the chest holds. Its rarity is the first guaranteed one that the player can be given, else the lowest
// that may come.
Data::ChestOfferData GetChestOfferData(
    const Data::PlayerUserData& player, const Config::ChestCatalogEntry& chest, const ApplicationContext& application);

}
