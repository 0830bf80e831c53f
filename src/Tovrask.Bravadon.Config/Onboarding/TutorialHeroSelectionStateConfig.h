#pragma once

#include "Tovrask.AssetBundles/AssetReference.h"
#include "Tovrask.Bravadon.Config/States/StateConfig.h"

namespace Tovrask::Bravadon::Config
{

struct HeroCatalogEntry;

struct TutorialHeroSelectionStateConfig : StateConfig
{
    const HeroCatalogEntry* heroChoiceOne = nullptr;
    const HeroCatalogEntry* heroChoiceTwo = nullptr;
    AssetReference rewardTrackRewardsJson;
    RECORD_TYPE
};

}
