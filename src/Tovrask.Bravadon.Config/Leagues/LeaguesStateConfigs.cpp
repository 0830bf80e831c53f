#include "Tovrask.Bravadon.Config/Leagues/LeaguesStateConfigs.h"

#include "Tovrask.Bravadon.Config/Leagues/LeaguesCatalog.h"

namespace Tovrask::Bravadon::Config
{

RECORD(LeagueCollectionStateConfig, StateConfig,
    FIELD(unlockLeagueAudio),
    FIELD(leagueUnlockLocalizationKey),
    FIELD(boostTooltipUiView))

RECORD(LeaguesMapStateConfig, StateConfig,
    FIELD(orderedLeagues),
    FIELD(loopProgressionAudio),
    FIELD(minRadiusBetweenRewardAndHero),
    FIELD(heroUnlockCardSprite),
    FIELD(championCardUnlockSizeMultiplier))

}
