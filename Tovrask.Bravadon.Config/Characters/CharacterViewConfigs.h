#pragma once

#include "Tovrask.AssetBundles/AssetReference.h"
#include "Tovrask.Bravadon.Config/PowerLevel/StatTextConfigs.h"

namespace Tovrask::Bravadon::Config
{
// What the details of a champion show. The numbers stand in the ability's text.
struct ChampionDetailsViewConfig : Record
{
    AssetReference ChampionFullTexture;
    std::string ChampionAbilityNameKey;
    std::string ChampionAbilityDescriptionKey;
    AssetReference ChampionAbilityIcon;
    StaticStatsConfig ChampionStats;
    RECORD_TYPE
};

// How a hero looks, and the texts of its abilities with the formulas of their numbers; x is the hero's level.
struct HeroViewConfig : Record
{
    AssetReference heroWorldViewPrefabRef;
    AssetReference heroIcon;
    AssetReference heroIconBodySquare;
    AssetReference heroIconHead;
    AssetReference heroPassiveAbilityIcon;
    AssetReference heroTriggeredAbilityIcon;
    AssetReference cardRarityViewConfig;
    std::string passiveAbilityKey;
    std::string triggeredAbilityKey;
    AssetReference projectilePrefabRef;
    FormulaStatsConfig formulaStatsConfig;
    AssetReference heroDetailsVfx;
    float sizeOnHeroDetails = 1;
    RECORD_TYPE
};
}
