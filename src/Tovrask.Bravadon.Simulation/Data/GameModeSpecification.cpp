#include "Tovrask.Bravadon.Simulation/Data/GameModeSpecification.h"

#include "Tovrask.Bravadon.Simulation/Data/ChampionSpecification.h"

namespace Tovrask::Bravadon::Simulation
{

using GameModeSpecificationClasses = Classes<DefaultGameModeSpecification, ZombieHordeGameModeSpecification>;
RECORD_FAMILY(GameModeSpecification, IConfigurableAsset, GameModeSpecificationClasses)

RECORD(DefaultGameModeSpecification, GameModeSpecification)

RECORD(ZombieHordeGameModeSpecification, GameModeSpecification, FIELD(SpawnTimerInSeconds),
    FIELD(AttackIncreasePercentagePerWave), FIELD(DefenseIncreasePercentagePerWave),
    FIELD(AttackRateIncreasePercentagePerWave), FIELD(MaxHealthIncreasePercentagePerWave),
    FIELD(NumberOfZombiesToSpawn), FIELD(ZombieId), FIELD(ZombieSpecification), FIELD(MinimumZombiesAlive),
    FIELD(MaximumZombiesAlive))

}
