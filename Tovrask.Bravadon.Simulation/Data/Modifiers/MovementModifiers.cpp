#include "Tovrask.Bravadon.Simulation/Data/Modifiers/MovementModifiers.h"

#include "Tovrask.Bravadon.Simulation/Data/Modifiers/ModifierSpecificationBase.h"
#include "Tovrask.Bravadon.Simulation/Data/TileModifierUnitSpecification.h"

namespace Tovrask::Bravadon::Simulation
{
RECORD(ChargeModifierSpecification, ModifierSpecificationBase, FIELD(EndModifiers))

RECORD(KnockbackModifierSpecification, ModifierSpecificationBase, FIELD(Range))

RECORD(JumpToEnemyModifierSpecification, ModifierSpecificationBase)

RECORD(TeleportModifierSpecification, ModifierSpecificationBase)

RECORD(HeroMovementModifierSpecification, ModifierSpecificationBase, FIELD(Speed), FIELD(InitialDelay),
    FIELD(EndDelay), FIELD(TileDistance), FIELD(TileModifierDuration), FIELD(TileModifierId),
    FIELD(TileModifierUnitSpecification))

RECORD(FarthestEnemySwitchModifierSpecification, ModifierSpecificationBase, FIELD(ShouldHaveEmptyTileAround),
    FIELD(ExcludeMinions))

RECORD(AssignEnemyModifierSpecification, ModifierSpecificationBase)

RECORD(AssignLockedTargetModifierSpecification, ModifierSpecificationBase)
}
