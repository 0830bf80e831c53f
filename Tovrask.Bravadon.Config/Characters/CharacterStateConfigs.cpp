#include "Tovrask.Bravadon.Config/Characters/CharacterStateConfigs.h"

#include "Tovrask.Bravadon.Config/Currencies/RaritiesCatalog.h"

namespace Tovrask::Bravadon::Config
{
RECORD(HeroDetailsRarityConfig, StateConfig,
    FIELD(heroRarityBorderSprite))

RECORD(HeroDetailsStateConfig, StateConfig,
    FIELD(tutorialUiView),
    FIELD(deployButtonLocalizationKey),
    FIELD(deployedButtonLocalizationKey),
    FIELD(boostTooltipUiView),
    FIELD(artifactLockedTooltipPrefab),
    FIELD(heroAbilityTooltipPrefab))

RECORD(NewCardPresentationStateConfig, StateConfig,
    FIELD(commonRarity),
    FIELD(rareRarity),
    FIELD(legendaryRarity),
    FIELD(mythicRarity))
}
