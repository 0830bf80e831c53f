#include "Tovrask.Bravadon.Simulation/Data/GameModeSpecification.h"

#include "Tovrask.Bravadon.Simulation/Data/ChampionSpecification.h"

namespace Tovrask::Bravadon::Simulation
{
using GameModeSpecificationClasses = Base::Classes<DefaultGameModeSpecification, ZombieHordeGameModeSpecification>;
RECORD_FAMILY(GameModeSpecification, IConfigurableAsset, GameModeSpecificationClasses)

RECORD(DefaultGameModeSpecification, GameModeSpecification)

RECORD(ZombieHordeGameModeSpecification, GameModeSpecification, MEMBER(SpawnTimerInSeconds),
    MEMBER(AttackIncreasePercentagePerWave), MEMBER(DefenseIncreasePercentagePerWave),
    MEMBER(AttackRateIncreasePercentagePerWave), MEMBER(MaxHealthIncreasePercentagePerWave),
    MEMBER(NumberOfZombiesToSpawn), MEMBER(ZombieId), MEMBER(ZombieSpecification), MEMBER(MinimumZombiesAlive),
    MEMBER(MaximumZombiesAlive))
}
