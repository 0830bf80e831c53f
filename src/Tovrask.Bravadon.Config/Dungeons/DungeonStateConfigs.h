#pragma once

#include "Host/Scene/Color.h"
#include "Tovrask.AssetBundles/AssetReference.h"
#include "Tovrask.Bravadon.BackendConfigs/Vector2.h"
#include "Tovrask.Bravadon.Config/States/StateConfig.h"

namespace Tovrask::Bravadon::Config
{

struct DungeonDecorationsViewConfig;

// How the popup shows one kind of island.
struct DungeonIslandPopupViewConfig : Record
{
    AssetReference battlePopupVfx; // the template of the opponent's island
    Host::Color gradientColor;
    Host::Color backgroundColor;
    BackendConfigs::Vector2 positionOffset; // moves the opponent; positive y is up
    float scaleMultiplier = 1;
    RECORD_TYPE
};

struct DungeonBattlePopupStateConfig : StateConfig
{
    std::string titleLocaleKey;
    AssetReference dragonWorldViewPrefab;
    AssetReference modifierInfoTooltipUiView;
    RECORD_TYPE
};

struct DungeonStateConfig : StateConfig
{
    AssetReference artifactTooltipPrefab;
    const DungeonDecorationsViewConfig* viewConfig = nullptr;
    RECORD_TYPE
};

}
