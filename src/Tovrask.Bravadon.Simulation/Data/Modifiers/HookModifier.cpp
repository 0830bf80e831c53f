#include "Tovrask.Bravadon.Simulation/Data/Modifiers/HookModifier.h"

#include "Tovrask.Bravadon.Simulation/Components/Motion.h"
#include "Tovrask.Bravadon.Simulation/Data/Abilities/AbilitySpecification.h"
#include "Tovrask.Bravadon.Simulation/EntityFactory.h"
#include "Tovrask.Bravadon.Simulation/LerpMovementModifierHelper.h"
#include "Tovrask.Bravadon.Simulation/SimulationSystemData.h"
#include "Tovrask.Bravadon.Simulation/WorldQueries.h"

namespace Tovrask::Bravadon::Simulation
{

using namespace LerpMovementModifierHelper;

namespace
{

BoardTile& ChooseTargetTile(BoardComponent& board, const ChampionComponent& hooker, const ChampionComponent& target)
{
    return board.GetNearestAndCheapestEmptyNeighbour(*target.Tile, *hooker.Tile);
}

// Returns another champion that stands on the tile or walks to it, or null. EntityInside cannot show this, because the
// hook overwrites it at every tick.
const ChampionComponent* FindOtherChampionOn(const BoardTile& tile, const ChampionComponent& target, World& world)
{
    for (const ChampionComponent& champion : GetAllChampions(world))
        if (&champion != &target && !champion.IsDead() &&
            (champion.Tile == &tile || champion.Pathfinding->NextPathTile == &tile))
            return &champion;

    return nullptr;
}

// Returns the tile below the target, or the nearest free tile if another champion is there.
BoardTile& ChooseTileToStay(SimulationSystemData& systemData, const ChampionComponent& target)
{
    BoardTile& tile = Need(systemData.Board->GetNearestTile(target.Position()));
    if (!FindOtherChampionOn(tile, target, systemData.EcsWorld))
        return tile;

    return systemData.Board->GetNearestEmptyNeighbor(
        tile, /*radius=*/2, TileDistanceProvider::EuclideanSquared, /*useBottomPriority=*/true);
}

// Puts the target on a free tile below it or near it.
void PlaceTarget(HookComponent& hook, SimulationSystemData& systemData)
{
    ChampionComponent& target = *hook.Target;
    // ChooseTileToStay may need the reserved tile, because it may be the only free tile near the target.
    if (hook.TargetTile->EntityInside == target.Entity)
        hook.TargetTile->Clear();

    BoardTile& tile = ChooseTileToStay(systemData, target);
    target.Pathfinding->SetOriginTargetTiles(&tile, &tile);
    tile.EntityInside = target.Entity;
}

// Chooses another tile for the target if a champion has taken the reserved tile in the meantime.
void ReplaceTakenTargetTile(HookComponent& hook, SimulationSystemData& systemData)
{
    const ChampionComponent* other = FindOtherChampionOn(*hook.TargetTile, *hook.Target, systemData.EcsWorld);
    if (!other)
        return;

    hook.TargetTile->EntityInside = other->Entity; // The hook has overwritten this value.
    hook.TargetTile = &ChooseTargetTile(*systemData.Board, *hook.Instigator, *hook.Target);
}

}

RECORD(HookModifierSpecification, ModifierSpecificationBase, FIELD(LaunchDelay), FIELD(HookLaunchSpeed),
    FIELD(HookPullSpeed), FIELD(AfterPullModifiers))

void HookModifierSpecification::OnUpdate(
    ModifierComponent& modifier, SimulationSystemData& systemData, EntityFactory& entityFactory) const
{
    if (!modifier.CustomData)
        throw NullReferenceException("Hook Component is not assigned!");

    HookComponent& hook = *As<HookComponent>(modifier.CustomData);
    if (hook.ModifierEntity != modifier.Entity)
    {
        modifier.Destroy(systemData, entityFactory); // The hook was deleted with its champion.
        return;
    }
    if (hook.State == HookState::End)
        return;
    if (hook.Instigator->IsDead())
    {
        Finish(hook, systemData, entityFactory);
        return;
    }

    UpdateLerpMovement(*hook.Target);
    hook.Instigator->Transform->LookAt(hook.Target->Position());
    hook.Instigator->Status.AddEffect(StatusEffects::HoldMovements);
    UpdateTargetStatus(hook);
    hook.ElapsedTime += systemData.FixedDeltaTime;
    if (hook.ElapsedTime > hook.Duration)
        UpdateToNextState(hook, systemData, entityFactory);
}

void HookModifierSpecification::OnCreate(
    ModifierComponent& modifier, SimulationSystemData& systemData, EntityFactory& entityFactory) const
{
    CheckLifetime(ModifierLifetime::OverTime, "Lifetime of pull modifier should always be OverTime.");

    ChampionComponent& target = modifier.ChampionReceiver();
    ChampionComponent& hooker = modifier.ChampionInstigator();
    if (modifier.HasLostInstigator())
        return modifier.Destroy(systemData, entityFactory);

    EndRunningHook(hooker, systemData, entityFactory);
    SetTargetChampion(hooker, target);
    BoardTile& targetTile = ChooseTargetTile(*systemData.Board, hooker, target);
    OverridePathfinding(target, targetTile, modifier.Entity);

    HookComponent& hook = CreateHookComponent(hooker, target, targetTile);
    hook.ModifierEntity = modifier.Entity;
    SetupNewState(hook, HookState::Delay, LaunchDelay);
    modifier.CustomData = &hook;
}

void HookModifierSpecification::OnDestroy(
    ModifierComponent& modifier, SimulationSystemData& systemData, EntityFactory&) const
{
    auto* hook = As<HookComponent>(modifier.CustomData);
    if (!hook || hook->ModifierEntity != modifier.Entity)
        return;

    if (hook->State != HookState::End && !modifier.HasLostReceiver())
    {
        ReleaseTarget(*hook, systemData);
        DisableTargetAbility(*hook);
    }
    hook->Entity.RemoveComponent<HookComponent>();
}

// Ends the champion's old hook before a new one begins, because a champion can only have one. Otherwise, the target of
// the old hook would stay locked for ever.
void HookModifierSpecification::EndRunningHook(
    ChampionComponent& hooker, SimulationSystemData& systemData, EntityFactory& entityFactory)
{
    const auto* hook = hooker.Entity.TryGetComponent<HookComponent>();
    auto* modifier = hook ? hook->ModifierEntity.TryGetComponent<ModifierComponent>() : nullptr;
    if (modifier)
        modifier->Destroy(systemData, entityFactory);
}

void HookModifierSpecification::SetTargetChampion(
    ChampionComponent& instigatorChampion, ChampionComponent& targetChampion)
{
    instigatorChampion.Transform->LookAt(targetChampion.Tile->WorldPosition);
    instigatorChampion.AssignEnemy(&targetChampion);
    // The champion's own tile, or the next tile if the champion was walking. The step to that tile waits until the hook
    // has ended.
    BoardTile* reserved = instigatorChampion.Pathfinding->NextPathTile;
    instigatorChampion.Pathfinding->SetOriginTargetTiles(reserved, reserved);
}

HookComponent& HookModifierSpecification::CreateHookComponent(
    ChampionComponent& instigatorChampion, ChampionComponent& targetChampion, BoardTile& targetTile)
{
    HookComponent& hook = instigatorChampion.Entity.AddOrGetComponent<HookComponent>();
    hook.TargetTile = &targetTile;
    hook.Instigator = &instigatorChampion;
    hook.Target = &targetChampion;
    hook.State = HookState::Delay;
    hook.TargetAbility = targetChampion.Entity.TryGetComponent<ActiveAbilityComponent>();
    return hook;
}

void HookModifierSpecification::SetupNewState(HookComponent& hookComponent, HookState newState, Fix duration)
{
    hookComponent.ElapsedTime = Fix::Zero;
    hookComponent.Duration = duration;
    hookComponent.State = newState;
    if (hookComponent.TargetAbility) // The extra second keeps the ability from being ready before the state ends.
        hookComponent.TargetAbility->Cooldown = duration + Fix::One;
}

void HookModifierSpecification::Finish(
    HookComponent& hookComponent, SimulationSystemData& systemData, EntityFactory& entityFactory) const
{
    ReleaseTarget(hookComponent, systemData);
    if (!hookComponent.Instigator->IsDead())
        entityFactory.CreateModifiers(hookComponent.Instigator, hookComponent.Target, AfterPullModifiers);
    SetupNewState(hookComponent, HookState::End, Fix::Zero);
    DisableTargetAbility(hookComponent);
}

void HookModifierSpecification::ReleaseTarget(HookComponent& hookComponent, SimulationSystemData& systemData)
{
    ChampionComponent& target = *hookComponent.Target;
    target.ClearEnemy();
    if (IsCarriedByOther(target, hookComponent.ModifierEntity))
        return; // MovementSystem frees the TargetTile, because this hook no longer reserves it.

    target.Pathfinding->Carrier = {};
    target.Pathfinding->IsEnabled = true;
    target.Entity.GetComponent<MovementComponent>().InitialDelay = Fix::Zero;
    if (hookComponent.State == HookState::Drag)
        target.Entity.RemoveComponent<LerpMovementComponent>();
    if (!target.IsDead()) // MovementSystem frees the tiles of dead champions.
        PlaceTarget(hookComponent, systemData);
}

void HookModifierSpecification::UpdateTargetStatus(HookComponent& hookComponent)
{
    ChampionComponent& target = *hookComponent.Target;
    target.Status.AddImmunity(StatusEffects::Root);
    target.Status.AddEffect(StatusEffects::Stealth, /*visible=*/false); // Champions do not attack a hooked target.
    target.ResetAttackCooldown();
    hookComponent.TargetTile->EntityInside = target.Entity; // keeps the tile reserved
}

void HookModifierSpecification::UpdateToNextState(
    HookComponent& hookComponent, SimulationSystemData& systemData, EntityFactory& entityFactory) const
{
    switch (hookComponent.State)
    {
    case HookState::Delay:
        return LaunchHook(hookComponent, entityFactory);
    case HookState::Launch:
        return PullEnemy(hookComponent, systemData);
    case HookState::Drag:
        return Finish(hookComponent, systemData, entityFactory);
    case HookState::End:
        return;
    }
}

void HookModifierSpecification::LaunchHook(HookComponent& hookComponent, EntityFactory& entityFactory) const
{
    const Fix distance = TileDistanceProvider::Chebyshev(*hookComponent.Instigator->Tile, *hookComponent.Target->Tile);
    SetupNewState(hookComponent, HookState::Launch, distance / Fix(HookLaunchSpeed));
    entityFactory.CreateHookLaunchEvent(*hookComponent.Instigator, hookComponent);
}

void HookModifierSpecification::PullEnemy(HookComponent& hookComponent, SimulationSystemData& systemData) const
{
    ReplaceTakenTargetTile(hookComponent, systemData);
    const Fix distance = TileDistanceProvider::Chebyshev(*hookComponent.Instigator->Tile, *hookComponent.TargetTile);
    const Fix duration = distance / Fix(HookPullSpeed);
    SetupLerpMovement(*hookComponent.Target, *hookComponent.TargetTile, duration, hookComponent.ModifierEntity);
    SetupNewState(hookComponent, HookState::Drag, duration);
}

void HookModifierSpecification::DisableTargetAbility(HookComponent& hookComponent)
{
    if (hookComponent.TargetAbility)
        hookComponent.TargetAbility->Cooldown = hookComponent.TargetAbility->AbilitySpecification->Cooldown;
}

}
