#pragma once

#include "Host/Scene/Color.h"
#include "Tovrask.AssetBundles/AssetReference.h"
#include "Tovrask.Bravadon.BackendConfigs/Vector2.h"
#include "Tovrask.Bravadon.Config/PowerLevel/StatTextConfigs.h"

namespace Tovrask::Bravadon::Data
{
enum class QualitySettingsType;
}

namespace Tovrask::Bravadon::Config
{

// A projectile's view, and a simpler one for slow devices and fast battles.
struct ProjectilePrefabContainer
{
    AssetReference projectilePrefabHighQualityRef;
    AssetReference projectilePrefabLowQualityRef;
    STRUCT_TYPE
};

// How champions and minions of one kind look in a battle. Their pictures follow from their ids.
struct ChampionViewConfig : Record
{
    AssetReference cardRarityViewConfig;
    ProjectilePrefabContainer regularProjectilePrefabs;
    ProjectilePrefabContainer specialProjectilePrefabs;
    AssetReference championWorldViewRef;
    AssetReference championBattleUiViewRef;
    AssetReference hitTargetSfx;
    BackendConfigs::Vector2 uiOffset; // of the bars from the head
    RECORD_TYPE

    const AssetReference& GetRegularProjectileWorldView(Data::QualitySettingsType quality, bool isSpeedUpActive) const;
    const AssetReference& GetSpecialProjectileWorldView(Data::QualitySettingsType quality, bool isSpeedUpActive) const;
};

// Covers whole figures with a colour: ghosts of an earlier formation, a dark faction.
struct ChampionMaterialOverrideConfig : Record
{
    Host::Color look; // the less transparent, the less is left of the figure's own colours
    RECORD_TYPE
};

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

// What is seen behind a hero before a battle.
struct PreBattleHeroViewConfig : Record
{
    std::vector<AssetReference> heroBackground; // outlines, from left to right
    RECORD_TYPE
};

}
