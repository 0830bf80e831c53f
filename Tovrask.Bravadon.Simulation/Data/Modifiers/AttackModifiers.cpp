#include "Tovrask.Bravadon.Simulation/Data/Modifiers/AttackModifiers.h"

#include "Tovrask.Bravadon.Simulation/Data/AttackSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/ModifierSpecificationBase.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/ModifierValues.h"
#include "Tovrask.Bravadon.Simulation/Data/ProjectileSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/Receivers/ReceiverSpecification.h"

namespace Tovrask::Bravadon::Simulation
{
RECORD(ChainAttackModifierSpecification, ModifierSpecificationBase)

RECORD(ReplaceAutoAttackModifier, ModifierSpecificationBase, FIELD(AttackSpecification))

RECORD(ChargedAttackModifierSpecification, ModifierSpecificationBase, FIELD(AttackSpecification))

RECORD(AttackCounterModifierSpecification, ModifierSpecificationBase, FIELD(ModifierToApply), FIELD(Receiver),
    FIELD(AmountOfAttacksToTrigger))

RECORD(InstantAttackModifierSpecification, ModifierSpecificationBase, FIELD(AttackSpecification))

RECORD(TileAttackModifierSpecification, ModifierSpecificationBase, FIELD(Range), FIELD(AttackDamagePercentage),
    FIELD(DamageOfMaxHealthPercentage), FIELD(TargetEmptyTile), FIELD(HitModifiers))

RECORD(ShootExplosiveProjectileModifierSpecification, ModifierSpecificationBase, FIELD(ProjectileSpecification),
    FIELD(AttackDamagePercentage), FIELD(ProjectileSpawnTimes))
}
