#include "Tovrask.Bravadon.Config/Characters/CharacterViewConfigs.h"

namespace Tovrask::Bravadon::Config
{
RECORD(ChampionDetailsViewConfig, Record,
    FIELD(ChampionFullTexture),
    FIELD(ChampionAbilityNameKey),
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
}
