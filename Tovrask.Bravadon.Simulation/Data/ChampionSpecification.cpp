#include "Tovrask.Bravadon.Simulation/Data/ChampionSpecification.h"

#include "Tovrask.Bravadon.Simulation/Data/Abilities/AbilitySpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/AttackSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/SynergyBase.h"

namespace Tovrask::Bravadon::Simulation
{
RECORD(ChampionLevelMultipliersSpecification, IConfigurableAsset, MEMBER(AttackMultiplier), MEMBER(HealthMultiplier))

RECORD(ChampionSpecification, IConfigurableAsset, MEMBER(Speed), MEMBER(InitialMana), MEMBER(MaxMana), MEMBER(Attack),
    MEMBER(AttackRange), MEMBER(MaxHealth), MEMBER(Defense), MEMBER(CriticalHitChancePercentage),
    MEMBER(AttackRatePerSecond), MEMBER(DropEnemyDefensePercentage), MEMBER(HitChancePercentage),
    MEMBER(DodgeChancePercentage), MEMBER(IsMinion), MEMBER(IsSummon), MEMBER(LevelMultipliers),
    MEMBER(AttackSpecification), MEMBER(SpecialAbilitySpecification), MEMBER(ClassSpecification),
    MEMBER(OriginSpecification), MEMBER(PreferredPosition), MEMBER(PreferredPositionOnLargeArena))
}
