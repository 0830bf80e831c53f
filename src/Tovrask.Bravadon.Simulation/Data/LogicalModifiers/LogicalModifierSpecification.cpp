#include "Tovrask.Bravadon.Simulation/Data/LogicalModifiers/LogicalModifierSpecification.h"

#include "Tovrask.Bravadon.Simulation/Data/ArtifactSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/Conditions/ConditionSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/ModifierTriggers/ModifierTriggerSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/ModifierSpecificationBase.h"
#include "Tovrask.Bravadon.Simulation/Data/Receivers/ReceiverSpecification.h"
#include "Tovrask.Bravadon.Simulation/EntityFactory.h"
#include "Tovrask.Bravadon.Simulation/SimulationSystemData.h"

namespace Tovrask::Bravadon::Simulation
{

namespace
{

void NoteAppliedArtifact(
    ArtifactComponent& artifact, ModifierActorDataComponent* receiver, EntityFactory& entityFactory)
{
    entityFactory.CreateArtifactAppliedEvent(artifact, receiver);
    if (IsKind(artifact.ArtifactSpecification->ArtifactType, ArtifactKind::Champion))
        Base::Need(As<ChampionComponent>(receiver)).HasChampionArtifact = true;
}

}

RECORD(LogicalModifierSpecification, IConfigurableAsset, FIELD(StartTrigger), FIELD(Conditions), FIELD(Modifiers),
    FIELD(Receiver))

bool LogicalModifierSpecification::IsPassive() const { return IsKind(StartTrigger, ModifierTriggerKind::Passive); }

void LogicalModifierSpecification::Activate(ModifierActorDataComponent* instigator,
    SimulationSystemData& simulationSystemData, EntityFactory& entityFactory,
    ModifierActorDataComponent* triggerActor) const
{
    if (IsKind(Receiver, ReceiverKind::TriggerSource))
    {
        if (!triggerActor)
            throw Base::NotSupportedException("Trigger actor is empty, cannot be used as receiver.");

        ApplyLogicalModifier(instigator, simulationSystemData, entityFactory, triggerActor);
        return;
    }

    const auto receivers = simulationSystemData.ReceiverSolver.GetReceiversCandidates(
        Base::Need(Receiver), instigator, simulationSystemData);
    for (ModifierActorDataComponent* receiver : receivers)
        ApplyLogicalModifier(instigator, simulationSystemData, entityFactory, receiver);
}

void LogicalModifierSpecification::ApplyLogicalModifier(ModifierActorDataComponent* instigator,
    SimulationSystemData& simulationSystemData, EntityFactory& entityFactory,
    ModifierActorDataComponent* receiver) const
{
    if (!ShouldApplyLogicalModifier(receiver))
        return;

    for (const ConditionSpecification* condition : Conditions)
        if (!condition->IsValid(instigator, receiver, simulationSystemData))
            return;

    // Passive rules are recorded before their modifiers are created. Such a modifier may summon a champion, and then
    // all passive rules fire again. Because of the record, the receiver gets the modifiers only once.
    if (IsPassive())
        receiver->PassiveModifiers.push_back(this);

    for (const ModifierSpecificationBase* modifier : Modifiers)
    {
        const Entity newEntity = entityFactory.CreateModifier(instigator, receiver, modifier);
        // Of an artifact's modifiers, only those that start with the battle keep the artifact active.
        if (IsKind(StartTrigger, ModifierTriggerKind::BattleStart))
            entityFactory.SetupArtifactEntity(instigator, newEntity);
    }
    if (auto* artifact = TryAs<ArtifactComponent>(instigator))
        NoteAppliedArtifact(*artifact, receiver, entityFactory);
}

bool LogicalModifierSpecification::ShouldApplyLogicalModifier(const ModifierActorDataComponent* receiver) const
{
    return !IsPassive() || std::ranges::find(receiver->PassiveModifiers, this) == receiver->PassiveModifiers.end();
}

}
