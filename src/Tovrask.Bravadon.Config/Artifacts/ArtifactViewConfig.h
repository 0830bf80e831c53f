#pragma once

#include "Tovrask.AssetBundles/AssetReference.h"
#include "Tovrask.Bravadon.Config/PowerLevel/StatTextConfigs.h"

namespace Tovrask::Bravadon::Config
{

enum class BoardAreaOfEffectView
{
    Default = 0,
    AllyBoard = 1,
    EnemyBoard = 2,
    FrontRows = 3,
    BackRows = 4,
    Allies = 5,
    Enemies = 6
};
ENUM_TYPE(BoardAreaOfEffectView)

// The tiles that light up on the board while the artifact is explained.
struct ArtifactBoardTooltipView
{
    BoardAreaOfEffectView areaOfEffect{};
    int count = 0;
    STRUCT_TYPE
};

// How an artifact looks, and its texts with their numbers for each tier.
struct ArtifactViewConfig : Record
{
    std::string artifactNameKey;
    std::string tooltipArtifactDescriptionKey;
    std::string rewardArtifactDescriptionKey;
    AssetReference artifactIcon;
    float artifactIconScaleMultiplier = 1;
    AssetReference artifactAppliedViewPrefab;
    AssetReference artifactActivationViewPrefab;
    AssetReference artifactActivatedAudioEvent;
    BoostStatsConfig boostStatsConfig;
    bool shouldAffectOpponent = false;
    ArtifactBoardTooltipView boardTooltip;
    const BoostTooltipConfig* boostTooltipConfig = nullptr;
    RECORD_TYPE
};

}
