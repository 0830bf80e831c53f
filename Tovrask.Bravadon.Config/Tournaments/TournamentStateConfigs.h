#pragma once

#include "Tovrask.AssetBundles/AssetReference.h"
#include "Tovrask.Bravadon.Config/States/StateConfig.h"

namespace Tovrask::Bravadon::Config
{
struct ChestCatalogEntry;

struct TournamentLeaderboardStateBaseConfig : StateConfig
{
    const ChestCatalogEntry* roundRewardChest = nullptr;
    RECORD_TYPE
};

struct TournamentLeaderboardStateConfig : TournamentLeaderboardStateBaseConfig
{
    AssetReference infoTooltipUiView;
    RECORD_TYPE
};

struct TournamentRewardStateConfig : StateConfig
{
    std::string victoryLocalizationKey;
    std::string defeatLocalizationKey;
    RECORD_TYPE
};
}
