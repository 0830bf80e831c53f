#include "Tovrask.Bravadon.Config/Characters/CharacterViewConfigs.h"

namespace Tovrask::Bravadon::Config
{

namespace
{

const AssetReference& GetProjectileWorldView(
    const ProjectilePrefabContainer& container, Data::QualitySettingsType quality, bool isSpeedUpActive)
{
    constexpr Data::QualitySettingsType Low{};
    const AssetReference& simple = container.projectilePrefabLowQualityRef;
    const bool isSimpleEnough = quality == Low || isSpeedUpActive;
    return isSimpleEnough && simple.RuntimeKeyIsValid() ? simple : container.projectilePrefabHighQualityRef;
}

}

STRUCT(ProjectilePrefabContainer, FIELD(projectilePrefabHighQualityRef), FIELD(projectilePrefabLowQualityRef))

RECORD(ChampionViewConfig, Record,
    FIELD(cardRarityViewConfig),
    FIELD(regularProjectilePrefabs),
    FIELD(specialProjectilePrefabs),
    FIELD(championWorldViewRef),
    FIELD(championBattleUiViewRef),
    FIELD(hitTargetSfx),
    FIELD(uiOffset))

const AssetReference& ChampionViewConfig::GetRegularProjectileWorldView(
    Data::QualitySettingsType quality, bool isSpeedUpActive) const
{
    return GetProjectileWorldView(regularProjectilePrefabs, quality, isSpeedUpActive);
}

const AssetReference& ChampionViewConfig::GetSpecialProjectileWorldView(
    Data::QualitySettingsType quality, bool isSpeedUpActive) const
{
    return GetProjectileWorldView(specialProjectilePrefabs, quality, isSpeedUpActive);
}

RECORD(ChampionMaterialOverrideConfig, Record,
    FIELD(look))

RECORD(ChampionDetailsViewConfig, Record,
    FIELD(ChampionFullTexture),
    REQUIRED(ChampionAbilityNameKey),
    FIELD(ChampionAbilityDescriptionKey),
    FIELD(ChampionAbilityIcon),
    FIELD(ChampionStats))

RECORD(HeroViewConfig, Record,
    FIELD(heroWorldViewPrefabRef),
    FIELD(heroIcon),
    FIELD(heroIconBodySquare),
    FIELD(heroIconHead),
    FIELD(heroPassiveAbilityIcon),
    FIELD(heroTriggeredAbilityIcon),
    FIELD(cardRarityViewConfig),
    FIELD(passiveAbilityKey),
    FIELD(triggeredAbilityKey),
    FIELD(projectilePrefabRef),
    FIELD(formulaStatsConfig),
    FIELD(heroDetailsVfx),
    FIELD(sizeOnHeroDetails))

RECORD(PreBattleHeroViewConfig, Record,
    FIELD(heroBackground))

}
