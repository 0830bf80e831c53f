#include "Tovrask.Bravadon.Config/PowerLevel/PowerLevelConfigs.h"

#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/RaritiesCatalog.h"

namespace Tovrask::Bravadon::Config
{

RECORD(PowerLevelConfig, Record,
    FIELD(powerIncreaseFactor),
    FIELD(heroPointValue),
    FIELD(championPointValue),
    FIELD(artifactPointValue),
    FIELD(synergyPointValue),
    FIELD(maxTiers))

STRUCT(RarityPowerLevelPair, FIELD(rarityId), FIELD(weight))

RECORD(RarityPowerLevelConfig, Record,
    FIELD(heroWeight),
    FIELD(championsWeight),
    FIELD(raritiesWeight))

float RarityPowerLevelConfig::GetRarityWeight(const ChampionCatalogEntry& champion) const
{
    const std::string& rarityId = Need(champion.rarity).backendId;
    for (const RarityPowerLevelPair& pair : raritiesWeight)
        if (pair.rarityId == rarityId)
            return pair.weight;
    throw InvalidOperationException("There is no power level for rarity " + rarityId + ".");
}

}
