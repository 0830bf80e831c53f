#include "Tovrask.Bravadon.Simulation/Data/ChampionSpecification.h"

#include "Base/Errors.h"
#include "Tovrask.Bravadon.Simulation/Data/Abilities/AbilitySpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/AttackSpecification.h"

namespace Tovrask::Bravadon::Simulation
{

RECORD(ChampionLevelMultipliersSpecification, IConfigurableAsset, FIELD(AttackMultiplier), FIELD(HealthMultiplier))

RECORD(ChampionSpecification, IConfigurableAsset, REQUIRED(Speed), FIELD(InitialMana), FIELD(MaxMana), REQUIRED(Attack),
    REQUIRED(AttackRange), REQUIRED(MaxHealth), FIELD(Defense), FIELD(CriticalHitChancePercentage),
    REQUIRED(AttackRatePerSecond), FIELD(DropEnemyDefensePercentage), REQUIRED(HitChancePercentage),
    FIELD(DodgeChancePercentage), FIELD(IsMinion), FIELD(IsSummon), FIELD(LevelMultipliers),
    FIELD(AttackSpecification), FIELD(SpecialAbilitySpecification), FIELD(ClassSpecification),
    FIELD(OriginSpecification), FIELD(PreferredPosition), FIELD(PreferredPositionOnLargeArena))

SingleFix ChampionSpecification::GetLeveledAttack(int32_t level) const
{
    return Attack * At(Need(LevelMultipliers).AttackMultiplier, level - 1);
}

SingleFix ChampionSpecification::GetLeveledHealth(int32_t level) const
{
    return MaxHealth * At(Need(LevelMultipliers).HealthMultiplier, level - 1);
}

int32_t ChampionSpecification::GetMaxLevel() const
{
    return static_cast<int32_t>(Need(LevelMultipliers).AttackMultiplier.size());
}

}
