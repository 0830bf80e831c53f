#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Storage
{

struct ChampionPositionDocument : Record
{
    int X = 0;
    int Y = 0;
    RECORD_TYPE
};

struct ChampionStatisticAdjustmentsDocument : Record
{
    std::optional<float> Attack;
    std::optional<float> AttackSpeed;
    std::optional<float> Health;
    std::optional<float> Defense;
    RECORD_TYPE
};

struct PlacedChampionDocument : Record
{
    Ref<ChampionPositionDocument> Position;
    std::string Id;
    int Level = 0;
    Ref<ChampionStatisticAdjustmentsDocument> StatisticAdjustments;

    // X and Y were used before version 1.1.20. The upgrade of older saves reads them.
    int X = 0;
    int Y = 0;
    RECORD_TYPE
};

struct HeroDocument : Record
{
    std::string Id;
    int Level = 0;
    float HealthRatio = 0;
    float HealthLostInLastBattle = 0;
    float HealthWonInLastBattle = 0;
    RECORD_TYPE
};

struct ArtifactDocument : Record
{
    std::string Id;
    int Count = 0;
    RECORD_TYPE
};

struct BattleModifierDocument : Record
{
    std::string Id;
    std::string TargetClassOrigin;
    int Amount = 0;
    RECORD_TYPE
};

struct ArmyDocument : Record
{
    List<Ref<PlacedChampionDocument>> Champions;
    Ref<HeroDocument> Hero;
    List<Ref<ArtifactDocument>> HeroArtifacts; // the hero's artifacts; the list Artifacts contains them, too
    List<Ref<ArtifactDocument>> Artifacts;
    List<Ref<BattleModifierDocument>> BattleModifiers;
    bool HasToShowArmyIncreaseSize = false;
    RECORD_TYPE
};

}
