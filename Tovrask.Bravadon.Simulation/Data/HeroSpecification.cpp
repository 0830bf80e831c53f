#include "Tovrask.Bravadon.Simulation/Data/HeroSpecification.h"

#include "Tovrask.Bravadon.Simulation/Data/Abilities/AbilitySpecification.h"

namespace Tovrask::Bravadon::Simulation
{
RECORD(HeroLevelMultipliersSpecification, IConfigurableAsset, MEMBER(AttackPercentageGain), MEMBER(HealthMultiplier))

RECORD(HeroSpecification, IConfigurableAsset, MEMBER(InitialMaxHealth), MEMBER(InitialAttack), MEMBER(LevelMultipliers),
    MEMBER(PassiveAbilitySpecification), MEMBER(TriggeredAbilitySpecification))
}
