#include "Tovrask.Bravadon.Config/Artifacts/ArtifactViewConfig.h"

namespace Tovrask::Bravadon::Config
{

ENUM(BoardAreaOfEffectView, VALUE(Default), VALUE(AllyBoard), VALUE(EnemyBoard), VALUE(FrontRows), VALUE(BackRows),
    VALUE(Allies), VALUE(Enemies))

STRUCT(ArtifactBoardTooltipView, FIELD(areaOfEffect), FIELD(count))

RECORD(ArtifactViewConfig, Record,
    REQUIRED(artifactNameKey),
    FIELD(tooltipArtifactDescriptionKey),
    FIELD(rewardArtifactDescriptionKey),
    FIELD(artifactIcon),
    FIELD(artifactIconScaleMultiplier),
    FIELD(artifactAppliedViewPrefab),
    FIELD(artifactActivationViewPrefab),
    FIELD(artifactActivatedAudioEvent),
    FIELD(boostStatsConfig),
    FIELD(shouldAffectOpponent),
    FIELD(boardTooltip),
    FIELD(boostTooltipConfig))

}
