#include "Tovrask.Bravadon.Simulation/Data/Modifiers/AttackModifiers.h"

#include "Tovrask.Bravadon.Simulation/Data/AttackSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/ModifierSpecificationBase.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/ModifierValues.h"
#include "Tovrask.Bravadon.Simulation/Data/ProjectileSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/Receivers/ReceiverSpecification.h"

namespace Tovrask::Bravadon::Simulation
{
RECORD(ChainAttackModifierSpecification, ModifierSpecificationBase)

RECORD(ReplaceAutoAttackModifier, ModifierSpecificationBase, MEMBER(AttackSpecification))

RECORD(ChargedAttackModifierSpecification, ModifierSpecificationBase, MEMBER(AttackSpecification))

RECORD(AttackCounterModifierSpecification, ModifierSpecificationBase, MEMBER(ModifierToApply), MEMBER(Receiver),
    MEMBER(AmountOfAttacksToTrigger))

RECORD(InstantAttackModifierSpecification, ModifierSpecificationBase, MEMBER(AttackSpecification))

RECORD(TileAttackModifierSpecification, ModifierSpecificationBase, MEMBER(Range), MEMBER(AttackDamagePercentage),
    MEMBER(DamageOfMaxHealthPercentage), MEMBER(TargetEmptyTile), MEMBER(HitModifiers))

RECORD(ShootExplosiveProjectileModifierSpecification, ModifierSpecificationBase, MEMBER(ProjectileSpecification),
    MEMBER(AttackDamagePercentage), MEMBER(ProjectileSpawnTimes))
}
