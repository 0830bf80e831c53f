#pragma once

#include "Tovrask.Bravadon.Simulation/Data/IConfigurableAsset.h"

namespace Tovrask::Bravadon::Simulation
{

struct ChampionSpecification;

enum class GameModeKind
{
    Default,
    ZombieHorde
};

struct GameModeSpecification : IConfigurableAsset
{
    RECORD_TYPE

    GameModeKind Kind() const { return kind; }

protected:
    GameModeKind kind{};
};

struct DefaultGameModeSpecification : OfKind<GameModeSpecification, GameModeKind::Default>
{
    RECORD_TYPE
};

struct ZombieHordeGameModeSpecification : OfKind<GameModeSpecification, GameModeKind::ZombieHorde>
{
    Fix SpawnTimerInSeconds;
    int32_t AttackIncreasePercentagePerWave = 0;
    int32_t DefenseIncreasePercentagePerWave = 0;
    int32_t AttackRateIncreasePercentagePerWave = 0;
    int32_t MaxHealthIncreasePercentagePerWave = 0;
    int32_t NumberOfZombiesToSpawn = 0;
    std::string ZombieId;
    const ChampionSpecification* ZombieSpecification = nullptr;
    int32_t MinimumZombiesAlive = 0; // With fewer zombies than this, the next wave starts at once.
    int32_t MaximumZombiesAlive = 0; // With this many zombies or more, the next wave waits.

    RECORD_TYPE
};

}
