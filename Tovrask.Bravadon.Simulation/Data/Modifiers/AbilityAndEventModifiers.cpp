#include "Tovrask.Bravadon.Simulation/Data/Modifiers/AbilityAndEventModifiers.h"

#include "Tovrask.Bravadon.Simulation/Data/Abilities/AbilitySpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/ModifierSpecificationBase.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/ModifierValues.h"
#include "Tovrask.Bravadon.Simulation/Data/Receivers/ReceiverSpecification.h"

namespace Tovrask::Bravadon::Simulation
{
ENUM(EventTag, VALUE(FriendlyHealTarget), VALUE(DemonSynergy))

RECORD(ApplyOnTileChangeModifierSpecification, ModifierSpecificationBase, FIELD(OnTileChangeModifiers),
    FIELD(IgnoreChampionTile))

RECORD(ApplyAroundTileChangeModifierSpecification, ModifierSpecificationBase, FIELD(ModifierSpecification),
    FIELD(Range), FIELD(ShouldBeEnemy))

RECORD(ActivateAbilityModifierSpecification, ModifierSpecificationBase)

RECORD(AddAbilityModifierSpecification, ModifierSpecificationBase, FIELD(AbilityToAdd))

RECORD(EventTagModifierSpecification, ModifierSpecificationBase, FIELD(EventTag))

RECORD(HeroLookAtEventModifierSpecification, ModifierSpecificationBase)

RECORD(HeroTargetEventModifierSpecification, ModifierSpecificationBase)

RECORD(DistributeModifierSpecification, ModifierSpecificationBase, FIELD(Modifiers), FIELD(Receiver))

DistributeModifierSpecification::DistributeModifierSpecification() : Receiver(&EnemyReceiver::Default()) {}
}
