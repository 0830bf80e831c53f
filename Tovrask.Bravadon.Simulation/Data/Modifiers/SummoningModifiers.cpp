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
ENUM(SpawnUnitPosition, VALUE(NearToChampion, "NearToChampion"), VALUE(EnemyBackLine, "EnemyBackLine"))

RECORD(SummonUnitModifierSpecification, ModifierSpecificationBase, MEMBER(UnitId), MEMBER(UnitsPerSummon),
    MEMBER(UnitToSpawn), MEMBER(ReplaceSummon), MEMBER(SpawnBehind), MEMBER(ReplaceUnitModifier),
    MEMBER(SecondarySummonModifiers))

RECORD(SpawnUnitModifierSpecification, ModifierSpecificationBase, MEMBER(UnitId), MEMBER(UnitToSpawn),
    MEMBER(SpawnPosition), MEMBER(UnitsToSpawnValue), MEMBER(SpawnModifiers))

RECORD(SpawnTileModifierUnitModifierSpecification, ModifierSpecificationBase, MEMBER(TileModifierId),
    MEMBER(TileModifierUnitSpecification), MEMBER(TileReceiverSpecification))

RECORD(ResurrectModifierSpecification, ModifierSpecificationBase, MEMBER(HealthAfterResurrection),
    MEMBER(ModifiersAppliedOnEndResurrect))

RECORD(ReplaceChampionModifierSpecification, ModifierSpecificationBase, MEMBER(UnitId), MEMBER(UnitToSpawn))

RECORD(SpecificationSwitchModifierSpecification, ModifierSpecificationBase, MEMBER(NewSpecification))

RECORD(TransfigureModifierSpecification, ModifierSpecificationBase)

RECORD(GrowModifierSpecification, ModifierSpecificationBase, MEMBER(AttackModifier))
}
