#pragma once

#include "Tovrask.AssetBundles/AssetReference.h"
#include "Tovrask.Bravadon.Config/States/StateConfig.h"

namespace Tovrask::Bravadon::Config
{

struct BoostTooltipConfig;
struct RaritiesCatalogEntry;

struct ChampionDetailsStateConfig : StateConfig
{
    AssetReference BoostTooltipUiView;
    const Config::BoostTooltipConfig* BoostTooltipConfig = nullptr;
    std::string SelectButtonLocalizationKey;
    std::string DeployButtonLocalizationKey;
    RECORD_TYPE
};

struct HeroDetailsRarityConfig : StateConfig
{
    AssetReference heroRarityBorderSprite;
    RECORD_TYPE
};

struct HeroDetailsStateConfig : StateConfig
{
    AssetReference tutorialUiView;
    std::string deployButtonLocalizationKey;
    std::string deployedButtonLocalizationKey;
    AssetReference boostTooltipUiView;
    AssetReference heroAbilityTooltipPrefab;
    RECORD_TYPE
};

struct NewCardPresentationStateConfig : StateConfig
{
    const RaritiesCatalogEntry* rareRarity = nullptr;
    const RaritiesCatalogEntry* legendaryRarity = nullptr;
    const RaritiesCatalogEntry* mythicRarity = nullptr;
    RECORD_TYPE
};

}
