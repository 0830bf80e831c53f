#pragma once

#include "Tovrask.AssetBundles/AssetReference.h"
#include "Tovrask.Bravadon.Config/States/StateConfig.h"

namespace Tovrask::Bravadon::Config
{

struct ArmyDraftConfig;
struct CurrencyCatalogEntry;
struct PowerLevelConfig;

struct ArmyDraftStateConfig : StateConfig
{
    const ArmyDraftConfig* armyDraftConfig = nullptr;
    RECORD_TYPE
};

struct BattleRewardStateConfig : StateConfig
{
    const CurrencyCatalogEntry* currencyForReRoll = nullptr;
    const CurrencyCatalogEntry* maxLevelCurrencyReward = nullptr;
    RECORD_TYPE
};

struct BattleStateConfig : StateConfig
{
    const PowerLevelConfig* powerLevelConfig = nullptr;
    AssetReference boostTooltipUiView;
    std::string speedupLockedKey;
    RECORD_TYPE
};

struct BattleOverStateConfig : StateConfig
{
    RECORD_TYPE
};

struct MatchmakingStateConfig : StateConfig
{
    const PowerLevelConfig* powerLevelConfig = nullptr;
    AssetReference infoTooltipUiView;
    RECORD_TYPE
};

struct ZombieApocalypseResultsStateConfig : StateConfig
{
    std::string zombiesDefeatedLocaleKey;
    std::string survivedTimeLocaleKey;
    std::string bestSurvivalTimeLocaleKey;
    std::string newBestSurvivalLocaleKey;
    RECORD_TYPE
};

}
