#include "Tovrask.Bravadon.Config/Characters/CharacterStateConfigs.h"

#include "Tovrask.Bravadon.Config/Currencies/RaritiesCatalog.h"
#include "Tovrask.Bravadon.Config/PowerLevel/StatTextConfigs.h"

namespace Tovrask::Bravadon::Config
{

RECORD(ChampionDetailsStateConfig, StateConfig,
    FIELD(BoostTooltipUiView),
    FIELD(BoostTooltipConfig),
    FIELD(SelectButtonLocalizationKey),
    FIELD(DeployButtonLocalizationKey))
RECORD(HeroDetailsRarityConfig, StateConfig,
    FIELD(heroRarityBorderSprite))

RECORD(HeroDetailsStateConfig, StateConfig,
    FIELD(tutorialUiView),
    FIELD(deployButtonLocalizationKey),
    FIELD(deployedButtonLocalizationKey),
    FIELD(boostTooltipUiView),
    FIELD(heroAbilityTooltipPrefab))

RECORD(NewCardPresentationStateConfig, StateConfig,
    FIELD(rareRarity),
    FIELD(legendaryRarity),
    FIELD(mythicRarity))

}
