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

// The config of a screen with a board or a battle: the rules, the view in the game's world, and the view of the user
// interface.
struct SimulationControllerConfig : StateConfig
{
    const Simulation::BattleSpecification* battleSpecificationConfig = nullptr;
    AssetReference simulationWorldViewPrefab;
    AssetReference simulationUiViewPrefab;
    RECORD_TYPE

protected:
    SimulationControllerConfig() = default;
};

// The config of a tournament's board, and of the battles that follow.
struct TournamentStateConfig : SimulationControllerConfig
{
    const PowerLevelConfig* powerLevelConfig = nullptr;
    const BoostTooltipConfig* boostTooltipConfig = nullptr;
    AssetReference boostTooltipUiView;
    AssetReference descriptionTooltipUiView;
    AssetReference powerMeterTooltipUiView; // if not set, the usual tooltip is shown
    BackendConfigs::Vector2 tooltipArrowOffset;
    BackendConfigs::Vector2 playerTooltipOffset; // from the centre of the screen; for tooltips about the player's side
    BackendConfigs::Vector2 opponentTooltipOffset;
    std::string waitingForOpponentLocalizationKey;
    std::string focusModeHeaderLocalizationKey;
    AssetReference focusModeHeader;
    AssetReference tutorialUiView;
    AssetReference jumpIndicatorVfxPrefab;
    const BattleHintsConfig* battleHintsConfig = nullptr;
    RECORD_TYPE
};

// The config of a board with the defenders of a guild's fortress.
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
