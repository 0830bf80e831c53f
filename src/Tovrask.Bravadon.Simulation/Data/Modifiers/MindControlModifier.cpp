/*
 * Puts a champion under the control of the instigator's team for as long as the modifier lives.
 * OnCreate stores the instigator's team in a component on the modifier's entity, and CustomData
 * points to it for the later hooks. OnPreUpdate picks a champion when it has none or when the last
 * one has died, makes the others drop it as a target, and then writes the team and the status at
 * each call. OnDestroy gives the champion its base team back and removes the component.
 */
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/MindControlModifier.h"

#include "Tovrask.Bravadon.Simulation/Components/Modifiers.h"
#include "Tovrask.Bravadon.Simulation/EntityFactory.h"
#include "Tovrask.Bravadon.Simulation/SimulationSystemData.h"
#include "Tovrask.Bravadon.Simulation/WorldQueries.h"

namespace Tovrask::Bravadon::Simulation
{

ENUM(MindControlReceiver, VALUE(Self), VALUE(TargetEnemy))

RECORD(MindControlModifierSpecification, ModifierSpecificationBase, FIELD(Receiver), FIELD(ResetInstigatorTarget))

void MindControlModifierSpecification::OnPreUpdate(
    ModifierComponent& modifier, SimulationSystemData& systemData, EntityFactory& entityFactory) const
{
    MindControlModifierComponent& mindControl = Need(As<MindControlModifierComponent>(modifier.CustomData));
    if (!mindControl.InstigatorTeam)
        return; // The instigator's entity was deleted before the modifier was created.

    if (!mindControl.TargetChampion || mindControl.TargetChampion->IsDead())
    {
        // The new target must be assigned first, because ClearEnemyTargets looks for the champions
        // that attack it. That method spares the instigator, whose target is therefore cleared
        // separately.
        AssignTarget(modifier, mindControl, entityFactory);
        ClearEnemyTargets(systemData, mindControl, modifier.Instigator);
        if (ResetInstigatorTarget && Is<ChampionComponent>(modifier.Instigator))
            modifier.Instigator->ClearEnemy();
    }

    // The receiver may have no enemy yet. The next pre-update tries again.
    if (!mindControl.TargetChampion)
        return;

    systemData.Lull.NoteChange();
    // Has to be repeated in each pre-update, because a reset of the champion's status also resets
    // its team.
    mindControl.TargetChampion->Team = mindControl.InstigatorTeam;
    mindControl.TargetChampion->Status.AddEffect(StatusEffects::MindControl);
}

void MindControlModifierSpecification::OnCreate(
    ModifierComponent& modifier, SimulationSystemData&, EntityFactory&) const
{
    MindControlModifierComponent& mindControl = modifier.Entity.AddOrGetComponent<MindControlModifierComponent>();
    // The team is read once, so a later change of the instigator's team does not affect a running
    // control.
    mindControl.InstigatorTeam = Need(modifier.Instigator).Team;
    modifier.CustomData = &mindControl;
}

void MindControlModifierSpecification::OnDestroy(
    ModifierComponent& modifier, SimulationSystemData& systemData, EntityFactory&) const
{
    MindControlModifierComponent& mindControl = Need(As<MindControlModifierComponent>(modifier.CustomData));
    ClearEnemyTargets(systemData, mindControl, modifier.Instigator);
    if (mindControl.TargetChampion && mindControl.TargetChampion->IsValid())
    {
        // Resets the team at once. The next reset of the champion's status would come too late, because champions look
        // for enemies before that.
        mindControl.TargetChampion->Team = mindControl.TargetChampion->BaseTeam;
        systemData.Lull.NoteChange();
    }
    // Cleared before the component goes, so that the pointer does not outlive it.
    modifier.CustomData = nullptr;
    modifier.Entity.RemoveComponent<MindControlModifierComponent>();
}

void MindControlModifierSpecification::AssignTarget(
    ModifierComponent& modifier, MindControlModifierComponent& mindControl, EntityFactory& entityFactory) const
{
    mindControl.TargetChampion = nullptr;
    switch (Receiver)
    {
    case MindControlReceiver::Self:
        mindControl.TargetChampion = As<ChampionComponent>(modifier.Receiver);
        break;
    case MindControlReceiver::TargetEnemy:
    {
        ChampionComponent* enemy = Need(modifier.Receiver).TargetEnemy;
        mindControl.TargetChampion = enemy;
        auto* receiver = TryAs<ChampionComponent>(modifier.Receiver);
        // A dead enemy is assigned as well, and OnPreUpdate then comes back here at its next call.
        // This check keeps it from reporting the same dead enemy again and again.
        if (receiver && enemy && !enemy->IsDead())
            entityFactory.CreateMindControlEvent(*receiver, *enemy);
        break;
    }
    default:
        throw ArgumentOutOfRangeException("Receiver");
    }

    if (mindControl.TargetChampion)
        mindControl.TargetChampion->ClearEnemy();
}

void MindControlModifierSpecification::ClearEnemyTargets(SimulationSystemData& systemData,
    MindControlModifierComponent& mindControl, ModifierActorDataComponent* instigator) const
{
    if (!mindControl.TargetChampion)
        return;

    mindControl.TargetChampion->ClearEnemy();
    // The instigator keeps its target here. OnPreUpdate clears this target if ResetInstigatorTarget is set.
    for (ChampionComponent& champion : GetAllChampions(systemData.EcsWorld))
        if (champion.TargetEnemy == mindControl.TargetChampion && &champion != instigator)
            champion.ClearEnemy();
}

}
