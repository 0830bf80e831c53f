#pragma once

#include "Tovrask.Bravadon.Simulation/Components/Triggers.h"
#include "Tovrask.Bravadon.Simulation/SimulationSystemBase.h"

namespace Tovrask::Bravadon::Simulation
{

// Activates rules when their start triggers fire. A rule is a LogicalModifierComponent.
class TriggerSystem final : public SimulationSystemBase
{
public:
    using SimulationSystemBase::SimulationSystemBase;

    void Init() override;
    void Run() override;

private:
    void UpdateTimerTriggers();
    void UpdateHealthTriggers();
    void Activate(LogicalModifierComponent& logicalModifier, ChampionComponent* triggerActor);
    template<class... Triggers, class... Event>
    void ActivateRules(ChampionComponent* triggerActor, const Event&... event);

    void OnChampionFirstAttackHandler(ChampionComponent& champion);
    void OnChampionReceiveDamageHandler(const Damage& damage);
    void OnHalfOfTeamDiedHandler(TeamComponent& team);
    void OnChampionDiedHandler(ChampionComponent& deadChampion);
    void OnSimulationStateChanged(SimulationState newState);
    void OnPreStartBattleTriggered();
    void OnChampionCreated(ChampionComponent& champion);
    void OnChampionAttackHandler(ChampionComponent& champion);
    void OnUnsummonedChampionHandler(ChampionComponent& champion);

    Filter<LogicalModifierComponent> logicalModifierFilter = world.GetFilter<LogicalModifierComponent>();
    Filter<ChampionComponent> championsFilter = world.GetFilter<ChampionComponent>();
    Filter<TimerTriggerComponent, LogicalModifierComponent> timerTriggerFilter =
        world.GetFilter<TimerTriggerComponent, LogicalModifierComponent>();
    Filter<HealthTriggerComponent, LogicalModifierComponent> healthTriggerFilter =
        world.GetFilter<HealthTriggerComponent, LogicalModifierComponent>();
    Filter<CounterComponent, LogicalModifierComponent> countTriggerFilter =
        world.GetFilter<CounterComponent, LogicalModifierComponent>();
};

}
