#pragma once

#include "Tovrask.AssetBundles/AssetReference.h"
#include "Tovrask.Bravadon.BackendConfigs/Vector2.h"
#include "Tovrask.Bravadon.Config/Battles/BattleConfigs.h"
#include "Tovrask.Bravadon.Config/States/StateConfig.h"

namespace Tovrask::Bravadon::Simulation
{
struct BattleSpecification;
}

namespace Tovrask::Bravadon::Config
{

struct ArenaCatalogEntry;
struct BoostTooltipConfig;
struct ChestCatalogEntry;
struct PowerLevelConfig;

// Of a screen with a board or a battle: its rules, and what it adds to the world and lays over it.
struct SimulationControllerConfig : StateConfig
{
    const Simulation::BattleSpecification* battleSpecificationConfig = nullptr;
    AssetReference simulationWorldViewPrefab;
    AssetReference simulationUiViewPrefab;
    RECORD_TYPE

protected:
    SimulationControllerConfig() = default;
};

// Of the board, and of the battles that follow it.
struct TournamentStateConfig : SimulationControllerConfig
{
    const PowerLevelConfig* powerLevelConfig = nullptr;
    const BoostTooltipConfig* boostTooltipConfig = nullptr;
    AssetReference boostTooltipUiView;
    AssetReference descriptionTooltipUiView;
    AssetReference powerMeterTooltipUiView; // None: the usual one.
    BackendConfigs::Vector2 tooltipArrowOffset;
    BackendConfigs::Vector2 playerTooltipOffset; // from the centre of the screen, for what concerns the player's side
    BackendConfigs::Vector2 opponentTooltipOffset;
    std::string waitingForOpponentLocalizationKey;
    std::string focusModeHeaderLocalizationKey;
    AssetReference focusModeHeader;
    AssetReference tutorialUiView;
    AssetReference jumpIndicatorVfxPrefab;
    const BattleHintsConfig* battleHintsConfig = nullptr;
    RECORD_TYPE
};

// Of a board on which the defenders of a guild's fortress stand.
struct GuildDefenseStateConfig : SimulationControllerConfig
{
    const ArenaCatalogEntry* arenaCatalogEntry = nullptr;
    const BoostTooltipConfig* boostTooltipConfig = nullptr;
    AssetReference boostTooltipUiView;
    BackendConfigs::Vector2 playerTooltipOffset;
    BackendConfigs::Vector2 tooltipArrowOffsetSynergy;
    RECORD_TYPE

protected:
    GuildDefenseStateConfig() = default;
};

struct GuildDefenseSetupStateConfig : GuildDefenseStateConfig
{
    int maxAmountOfLockedArtifactsToShow = 0;
    RECORD_TYPE
};

struct GuildDefenseInspectStateConfig : GuildDefenseStateConfig
{
    BackendConfigs::Vector2 tooltipArrowOffsetArtifact;
    RECORD_TYPE
};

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
