#include "Tovrask.Bravadon.Simulation/Data/Modifiers/AbilityAndEventModifiers.h"

#include "Tovrask.Bravadon.Simulation/Data/Abilities/AbilitySpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/ModifierSpecificationBase.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/ModifierValues.h"
#include "Tovrask.Bravadon.Simulation/Data/Receivers/ReceiverSpecification.h"

namespace Tovrask::Bravadon::Simulation
{
ENUM(EventTag, VALUE(FriendlyHealTarget, "FriendlyHealTarget"), VALUE(DemonSynergy, "DemonSynergy"))

RECORD(ApplyOnTileChangeModifierSpecification, ModifierSpecificationBase, MEMBER(OnTileChangeModifiers),
    MEMBER(IgnoreChampionTile))

RECORD(ApplyAroundTileChangeModifierSpecification, ModifierSpecificationBase, MEMBER(ModifierSpecification),
    MEMBER(Range), MEMBER(ShouldBeEnemy))

RECORD(ActivateAbilityModifierSpecification, ModifierSpecificationBase)

RECORD(AddAbilityModifierSpecification, ModifierSpecificationBase, MEMBER(AbilityToAdd))

RECORD(EventTagModifierSpecification, ModifierSpecificationBase, MEMBER(EventTag))

RECORD(HeroLookAtEventModifierSpecification, ModifierSpecificationBase)

RECORD(HeroTargetEventModifierSpecification, ModifierSpecificationBase)

RECORD(DistributeModifierSpecification, ModifierSpecificationBase, MEMBER(Modifiers), MEMBER(Receiver))
}
