#pragma once

#include "Tovrask.AssetBundles/AssetReference.h"
#include "Tovrask.Bravadon.Config/States/StateConfig.h"

namespace Tovrask::Bravadon::Config
{
struct DungeonDecorationsViewConfig;
struct TokenCurrencyCatalogEntry;

struct DungeonBattlePopupStateConfig : StateConfig
{
    std::string titleLocaleKey;
    AssetReference dragonWorldViewPrefab;
    AssetReference modifierInfoTooltipUiView;
    RECORD_TYPE
};

struct DungeonStateConfig : StateConfig
{
    const TokenCurrencyCatalogEntry* tokenCurrencyCatalogEntry = nullptr;
    AssetReference artifactTooltipPrefab;
    const DungeonDecorationsViewConfig* viewConfig = nullptr;
    RECORD_TYPE
};
}
