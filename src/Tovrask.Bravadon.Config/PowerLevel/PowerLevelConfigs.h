#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Config
{

struct ChampionCatalogEntry;

struct PowerLevelConfig : Record
{
    int powerIncreaseFactor = 0;
    float heroPointValue = 0.1f;
    float championPointValue = 0.1f;
    float artifactPointValue = 0.1f;
    float synergyPointValue = 0.1f; // For each tier.
    int maxTiers = 3;               // The highest tier of every synergy counts as this many tiers.
    RECORD_TYPE
};

struct RarityPowerLevelPair
{
    std::string rarityId; // the backend's id
    float weight = 0;
    STRUCT_TYPE
};

struct RarityPowerLevelConfig : Record
{
    float heroWeight = 0;
    float championsWeight = 0;
    std::vector<RarityPowerLevelPair> raritiesWeight;
    RECORD_TYPE

    float GetRarityWeight(const ChampionCatalogEntry& champion) const;
};

}
