#include "Tovrask.Bravadon.Simulation.Balancing/GameModeSpecificationProvider.h"

#include "Tovrask.Bravadon.Simulation.ReplayStorage/Schema/Replay.h"
#include "Tovrask.Bravadon.Simulation/Data/GameModeSpecification.h"

namespace Tovrask::Bravadon::Simulation
{

Ref<GameModeSpecification> ApplyGameModeSpecificationOverrides(const GameModeSpecification& gameModeSpecification,
    const ReplayStorage::GameModeSpecificationOverride* overrideConfig)
{
    const Ref<GameModeSpecification> copy = Clone(&gameModeSpecification);
    auto* horde = dynamic_cast<ZombieHordeGameModeSpecification*>(copy.Get());
    if (!horde || !overrideConfig)
        return copy;

    // A value that the replay does not contain stays unchanged.
    const auto apply = [](auto& value, const auto& replacement) { value = replacement.value_or(value); };
    apply(horde->SpawnTimerInSeconds, overrideConfig->SpawnTimerInSeconds);
    apply(horde->AttackIncreasePercentagePerWave, overrideConfig->AttackIncreasePercentagePerWave);
    apply(horde->DefenseIncreasePercentagePerWave, overrideConfig->DefenseIncreasePercentagePerWave);
    apply(horde->AttackRateIncreasePercentagePerWave, overrideConfig->AttackRateIncreasePercentagePerWave);
    apply(horde->MaxHealthIncreasePercentagePerWave, overrideConfig->MaxHealthIncreasePercentagePerWave);
    apply(horde->NumberOfZombiesToSpawn, overrideConfig->NumberOfZombiesToSpawn);
    apply(horde->MinimumZombiesAlive, overrideConfig->MinimumZombiesAlive);
    apply(horde->MaximumZombiesAlive, overrideConfig->MaximumZombiesAlive);
    return copy;
}

}
