#pragma once

#include "Tovrask.AssetBundles/AssetReference.h"
#include "Tovrask.Bravadon.Config/States/StateConfig.h"

namespace Tovrask::Bravadon::Config
{

struct LeaguesOrderConfig;

struct LeagueCollectionStateConfig : StateConfig
{
    AssetReference unlockLeagueAudio;
    std::string leagueUnlockLocalizationKey;
    AssetReference boostTooltipUiView;
    RECORD_TYPE
};

struct LeaguesMapStateConfig : StateConfig
{
    const LeaguesOrderConfig* orderedLeagues = nullptr;
    AssetReference loopProgressionAudio;
    float minRadiusBetweenRewardAndHero = 0; // as a fraction of the path's length
    AssetReference heroUnlockCardSprite;
    float championCardUnlockSizeMultiplier = 0;
    RECORD_TYPE
};

}
