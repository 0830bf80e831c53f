#include "Tovrask.Bravadon.Config/Rewards/RewardViewConfigs.h"

namespace Tovrask::Bravadon::Config
{

RECORD(RaritiesViewConfig, Record,
    FIELD(cardColor),
    FIELD(glowColor),
    FIELD(flipSound),
    FIELD(leagueChampionCardUnlockSprite),
    FIELD(hasLegendaryEffects),
    FIELD(hasMythicEffects))

RECORD(CurrencyViewConfig, Record,
    REQUIRED(nameKey),
    FIELD(rewardTrackIcon),
    FIELD(rewardGridIcon),
    FIELD(premiumBattlePassIcon),
    FIELD(cardFlipAudioEventData))

RECORD(TokenCurrencyViewConfig, Record,
    FIELD(bigToken),
    FIELD(smallTokenPile),
    FIELD(mediumTokenPile),
    FIELD(bigTokenPile),
    FIELD(giantTokenPile))

RECORD(ChestViewConfig, Record,
    REQUIRED(localizationKey),
    FIELD(woodColor),
    FIELD(metalColor),
    FIELD(glowColor))

RECORD(ChestUiViewConfig, Record,
    FIELD(chestClosedSprite),
    FIELD(chestOpenSprite))

}
