#include "Tovrask.Bravadon.Config/Tournaments/TournamentStateConfigs.h"

#include "Tovrask.Bravadon.Config/Arenas/ArenasCatalog.h"
#include "Tovrask.Bravadon.Config/Chests/ChestsCatalog.h"
#include "Tovrask.Bravadon.Config/PowerLevel/PowerLevelConfigs.h"
#include "Tovrask.Bravadon.Config/PowerLevel/StatTextConfigs.h"
#include "Tovrask.Bravadon.Simulation/Data/BattleParams.h"

namespace Tovrask::Bravadon::Config
{

RECORD(SimulationControllerConfig, StateConfig,
    REQUIRED(battleSpecificationConfig),
    FIELD(simulationWorldViewPrefab),
    FIELD(simulationUiViewPrefab))

RECORD(TournamentStateConfig, SimulationControllerConfig,
    FIELD(powerLevelConfig),
    FIELD(boostTooltipConfig),
    FIELD(boostTooltipUiView),
    FIELD(descriptionTooltipUiView),
    FIELD(powerMeterTooltipUiView),
    FIELD(tooltipArrowOffset),
    FIELD(playerTooltipOffset),
    FIELD(opponentTooltipOffset),
    FIELD(waitingForOpponentLocalizationKey),
    FIELD(tutorialUiView),
    FIELD(jumpIndicatorVfxPrefab),
    FIELD(battleHintsConfig),
    FIELD(focusModeHeaderLocalizationKey),
    FIELD(focusModeHeader))

RECORD(GuildDefenseStateConfig, SimulationControllerConfig,
    FIELD(arenaCatalogEntry),
    FIELD(boostTooltipConfig),
    FIELD(boostTooltipUiView),
    FIELD(playerTooltipOffset),
    FIELD(tooltipArrowOffsetSynergy))

RECORD(GuildDefenseSetupStateConfig, GuildDefenseStateConfig,
    FIELD(maxAmountOfLockedArtifactsToShow))

RECORD(GuildDefenseInspectStateConfig, GuildDefenseStateConfig,
    FIELD(tooltipArrowOffsetArtifact))

RECORD(TournamentLeaderboardStateBaseConfig, StateConfig,
    FIELD(roundRewardChest))

RECORD(TournamentLeaderboardStateConfig, TournamentLeaderboardStateBaseConfig,
    FIELD(infoTooltipUiView))

RECORD(TournamentRewardStateConfig, StateConfig,
    FIELD(victoryLocalizationKey),
    FIELD(defeatLocalizationKey))

}
