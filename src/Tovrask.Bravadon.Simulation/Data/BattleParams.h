#pragma once

#include "Tovrask.Bravadon.Simulation/Data/IConfigurableAsset.h"

namespace Tovrask::Bravadon::Simulation
{

struct GameModeSpecification;
struct SynergySpecification;

struct BoardSpecification : IConfigurableAsset
{
    int32_t Width = 0;
    int32_t Height = 0;
    SingleFix TileSize;
    FixVec2 HeroBottomOffset;
    FixVec2 HeroTopOffset; // relative to the point (Width, Height)

    RECORD_TYPE
};

// The rules of the whole battle. ManaOnReceiveDamage and ManaOnDealDamage are the mana for each point of damage. A
// value of 0 or less switches that gain off.
struct BattleSpecification : IConfigurableAsset
{
    SingleFix ManaOnReceiveDamage;
    SingleFix ManaOnDealDamage;
    SingleFix MaxManaGainOnReceiveDamage;
    SingleFix MaxManaGainOnDealDamage;
    SingleFix OvertimeInSeconds;
    SingleFix OvertimeSpeedup;

    RECORD_TYPE
};

struct BoardDataId
{
    std::string Id;
    const BoardSpecification* Specification = nullptr;
};

// Everything a battle needs besides its armies and its seed.
struct BattleParams
{
    int32_t TicksPerSeconds = 0;
    Simulation::BoardDataId BoardDataId;
    const Simulation::BattleSpecification* BattleSpecification = nullptr;
    Map<std::string, const SynergySpecification*> AllSynergies; // By id.
    bool VerifyFrames = false;
    bool IsDebug = true;
    const Simulation::GameModeSpecification* GameModeSpecification = nullptr;
};

// A champion's base stats, in percent of their usual values.
struct StatsAdjustments
{
    int32_t AttackPercentage = 100;
    int32_t AttackSpeedPercentage = 100;
    int32_t HealthPercentage = 100;
    int32_t DefensePercentage = 100;
};

}
