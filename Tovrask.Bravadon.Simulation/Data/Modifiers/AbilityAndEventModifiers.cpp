#include "Tovrask.Bravadon.Simulation/Data/Modifiers/AbilityAndEventModifiers.h"

#include "Tovrask.Bravadon.Simulation/Components/Modifiers.h"
#include "Tovrask.Bravadon.Simulation/Data/Abilities/AbilitySpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/ModifierValues.h"
#include "Tovrask.Bravadon.Simulation/Data/Receivers/ReceiverSpecification.h"
#include "Tovrask.Bravadon.Simulation/EntityFactory.h"
#include "Tovrask.Bravadon.Simulation/SimulationSystemData.h"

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

void DistributeModifierSpecification::OnCreate(
    ModifierComponent& modifierComponent, SimulationSystemData& systemData, EntityFactory& entityFactory) const
{
    if (Lifetime != ModifierLifetime::OneTime)
        throw NotSupportedException("Lifetime of distribute modifier should always be OneTime.");

    ModifierActorDataComponent* instigator = modifierComponent.Instigator;
    const auto receivers = systemData.ReceiverSolver.GetReceiversCandidates(Need(Receiver), instigator, systemData);
    for (ModifierActorDataComponent* receiver : receivers)
        entityFactory.CreateModifiers(instigator, receiver, Modifiers);
}
}
