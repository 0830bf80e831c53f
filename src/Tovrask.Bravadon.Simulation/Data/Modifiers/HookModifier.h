#pragma once

#include "Tovrask.Bravadon.Simulation/Data/Modifiers/ModifierSpecificationBase.h"

namespace Tovrask::Bravadon::Simulation
{

enum class HookState
{
    Delay = 0,
    Launch = 1,
    Drag = 2,
    End = 3
};

// The instigator throws a hook at the receiver and drags the receiver to a free tile next to the instigator.
struct HookModifierSpecification : ModifierOf<HookModifierSpecification>
{
    static constexpr AuthorNeeds Needs{.Lifetime = ModifierLifetime::OverTime, .Instigator = Actors::Champions};

    SingleFix LaunchDelay;
    SingleFix HookLaunchSpeed; // in tiles per second, like HookPullSpeed
    SingleFix HookPullSpeed;
    std::vector<const ModifierSpecificationBase*> AfterPullModifiers;

    RECORD_TYPE

    void OnUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    void OnCreate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    void OnDestroy(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;

    static void EndRunningHook(
        ChampionComponent& hooker, SimulationSystemData& systemData, EntityFactory& entityFactory);
    static void SetTargetChampion(ChampionComponent& instigatorChampion, ChampionComponent& targetChampion);
    static HookComponent& CreateHookComponent(
        ChampionComponent& instigatorChampion, ChampionComponent& targetChampion, BoardTile& targetTile);
    static void SetupNewState(HookComponent& hookComponent, HookState newState, Fix duration);
    void Finish(HookComponent& hookComponent, SimulationSystemData& systemData, EntityFactory& entityFactory) const;
    static void ReleaseTarget(HookComponent& hookComponent, SimulationSystemData& systemData);
    static void UpdateTargetStatus(HookComponent& hookComponent);
    void UpdateToNextState(
        HookComponent& hookComponent, SimulationSystemData& systemData, EntityFactory& entityFactory) const;
    void LaunchHook(HookComponent& hookComponent, EntityFactory& entityFactory) const;
    void PullEnemy(HookComponent& hookComponent, SimulationSystemData& systemData) const;
    static void DisableTargetAbility(HookComponent& hookComponent);
};

}
