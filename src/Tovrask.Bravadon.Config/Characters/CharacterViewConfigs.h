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

// The look of a champion or minion in a battle. The names of the pictures contain the champion's id.
struct ChampionViewConfig : Record
{
    AssetReference cardRarityViewConfig;
    ProjectilePrefabContainer regularProjectilePrefabs;
    ProjectilePrefabContainer specialProjectilePrefabs;
    AssetReference championWorldViewRef;
    AssetReference championBattleUiViewRef;
    AssetReference hitTargetSfx;
    BackendConfigs::Vector2 uiOffset; // distance from the head to the bars
    RECORD_TYPE

    const AssetReference& GetRegularProjectileWorldView(Data::QualitySettingsType quality, bool isSpeedUpActive) const;
    const AssetReference& GetSpecialProjectileWorldView(Data::QualitySettingsType quality, bool isSpeedUpActive) const;
};

// A colour that covers whole figures, such as the ghosts of an earlier formation or the dark faction.
struct ChampionMaterialOverrideConfig : Record
{
    Host::Color look; // the more opaque, the less remains of the figure's own colours
    RECORD_TYPE
};

// The details of a champion. ChampionStats are the numbers in the text of the ability.
struct ChampionDetailsViewConfig : Record
{
    AssetReference ChampionFullTexture;
    std::string ChampionAbilityNameKey;
    std::string ChampionAbilityDescriptionKey;
    AssetReference ChampionAbilityIcon;
    StaticStatsConfig ChampionStats;
    RECORD_TYPE
};

// The look of a hero, and the texts of its abilities. In the formulas for the numbers of these texts, x is the hero's
// level.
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

// The background of a hero before a battle.
struct PreBattleHeroViewConfig : Record
{
    std::vector<AssetReference> heroBackground; // outlines, from left to right
    RECORD_TYPE
};

}
