#include "Tovrask.Bravadon.Simulation/Data/Modifiers/MovementModifiers.h"

#include "Tovrask.Bravadon.Simulation/Data/Modifiers/ModifierSpecificationBase.h"
#include "Tovrask.Bravadon.Simulation/Data/TileModifierUnitSpecification.h"

namespace Tovrask::Bravadon::Simulation
{
RECORD(ChargeModifierSpecification, ModifierSpecificationBase, MEMBER(EndModifiers))

RECORD(KnockbackModifierSpecification, ModifierSpecificationBase, MEMBER(Range))

RECORD(JumpToEnemyModifierSpecification, ModifierSpecificationBase)

RECORD(TeleportModifierSpecification, ModifierSpecificationBase)

RECORD(HeroMovementModifierSpecification, ModifierSpecificationBase, MEMBER(Speed), MEMBER(InitialDelay),
    MEMBER(EndDelay), MEMBER(TileDistance), MEMBER(TileModifierDuration), MEMBER(TileModifierId),
    MEMBER(TileModifierUnitSpecification))

RECORD(FarthestEnemySwitchModifierSpecification, ModifierSpecificationBase, MEMBER(ShouldHaveEmptyTileAround),
    MEMBER(ExcludeMinions))

RECORD(AssignEnemyModifierSpecification, ModifierSpecificationBase)

RECORD(AssignLockedTargetModifierSpecification, ModifierSpecificationBase)
}
