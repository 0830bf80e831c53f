#include "Tovrask.Bravadon.Simulation/Data/Modifiers/SummoningModifiers.h"

#include "Tovrask.Bravadon.Simulation/Data/ChampionSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/DamageAndHealingModifiers.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/ModifierSpecificationBase.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/ModifierValues.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/StatModifiers.h"
#include "Tovrask.Bravadon.Simulation/Data/TileModifierReceivers/TileModifierReceiverSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/TileModifierUnitSpecification.h"

namespace Tovrask::Bravadon::Simulation
{
ENUM(SpawnUnitPosition, VALUE(NearToChampion), VALUE(EnemyBackLine))

RECORD(SummonUnitModifierSpecification, ModifierSpecificationBase, FIELD(UnitId), FIELD(UnitsPerSummon),
    FIELD(UnitToSpawn), FIELD(ReplaceSummon), FIELD(SpawnBehind), FIELD(ReplaceUnitModifier),
    FIELD(SecondarySummonModifiers))

RECORD(SpawnUnitModifierSpecification, ModifierSpecificationBase, FIELD(UnitId), FIELD(UnitToSpawn),
    FIELD(SpawnPosition), FIELD(UnitsToSpawnValue), FIELD(SpawnModifiers))

RECORD(SpawnTileModifierUnitModifierSpecification, ModifierSpecificationBase, FIELD(TileModifierId),
    FIELD(TileModifierUnitSpecification), FIELD(TileReceiverSpecification))

RECORD(ResurrectModifierSpecification, ModifierSpecificationBase, FIELD(HealthAfterResurrection),
    FIELD(ModifiersAppliedOnEndResurrect))

RECORD(ReplaceChampionModifierSpecification, ModifierSpecificationBase, FIELD(UnitId), FIELD(UnitToSpawn))

RECORD(SpecificationSwitchModifierSpecification, ModifierSpecificationBase, FIELD(NewSpecification))

RECORD(TransfigureModifierSpecification, ModifierSpecificationBase)

RECORD(GrowModifierSpecification, ModifierSpecificationBase, FIELD(AttackModifier))
}
