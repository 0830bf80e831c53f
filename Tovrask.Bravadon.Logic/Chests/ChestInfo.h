#pragma once

#include "Tovrask.Bravadon.Data/Chests/DailyChestData.h"

namespace Tovrask::Bravadon::Config
{
struct ChestCatalogEntry;
struct RaritiesCatalogEntry;
}

namespace Tovrask::Bravadon::Data
{
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Logic
{

struct ApplicationContext;

// The least that a chest holds, for its offer.
struct ChestInfo
{
    int TotalCards = 0;
    int TotalSoftCurrency = 0;

    // The first guaranteed rarity that the player can be given, else the lowest that may come. Null, and no cards, when
    // none is configured.
    const Config::RaritiesCatalogEntry* GuaranteedRarity = nullptr;
    int GuaranteedCards = 0;
};

ChestInfo GetChestInfo(
    const Data::PlayerUserData& player, const Config::ChestCatalogEntry& chest, const ApplicationContext& application);
Data::ChestOfferData GetChestOfferData(const Data::PlayerUserData& player, const Config::ChestCatalogEntry& chest,
    const ApplicationContext& application); // in words

}
