#pragma once

#include "Tovrask.Bravadon.Simulation/Components/Modifiers.h"

// The state of a rule's start trigger, kept on the rule's entity.
namespace Tovrask::Bravadon::Simulation
{

struct TimerTriggerComponent final : DataComponent
{
    const TimerTriggerSpecification* Specification = nullptr;
    Fix ElapsedTime;

    bool EvaluateTrigger() const { return ElapsedTime > Fix(Specification->TimerInSeconds); }
    void Repeat() { ElapsedTime = Fix::Zero; }

    void OnReset() override { Specification = nullptr; }
    int32_t GetVerificationHash() const override;
};

struct HealthTriggerComponent final : ComponentOf<HealthTriggerComponent>
{
    // champions that have fired the trigger; each champion fires it only once
    std::vector<ComponentHandle<ChampionComponent>> TriggeredChampions;
    const ChampionHealthTriggerSpecification* Specification = nullptr;
    LogicalModifierComponent* LogicalModifier = nullptr;

    HealthTriggerComponent() { TriggeredChampions.reserve(8); }

    bool EvaluateTrigger(
        const ChampionComponent& champion, SimulationSystemData& systemData, EntityFactory& entityFactory) const;

    auto Members() { return std::tie(LogicalModifier); }
    void OnReset() override
    {
        ComponentOf::OnReset();
        TriggeredChampions.clear();
        Specification = nullptr;
    }
};

// The counter of a rule's start trigger. Some kinds of modifiers also keep their state in it.
struct CounterComponent final : ComponentOf<CounterComponent>
{
    int Count = 0;

    auto Members() { return std::tie(Count); }
};

}
