#pragma once

#include "Tovrask.Bravadon.Simulation/Components/Modifiers.h"

// What a rule's start trigger remembers, on the rule's entity.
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

struct HealthTriggerComponent final : DataComponent
{
    std::vector<ComponentHandle<ChampionComponent>> TriggeredChampions; // Each fires the trigger once.
    const ChampionHealthTriggerSpecification* Specification = nullptr;
    LogicalModifierComponent* LogicalModifier = nullptr;

    HealthTriggerComponent() { TriggeredChampions.reserve(8); }

    bool EvaluateTrigger(
        const ChampionComponent& champion, SimulationSystemData& systemData, EntityFactory& entityFactory) const;

    void OnReset() override;
    int32_t GetVerificationHash() const override;
};

// Also the state of some modifier kinds.
struct CounterComponent final : DataComponent
{
    int Count = 0;

    void OnReset() override { Count = 0; }
    int32_t GetVerificationHash() const override;
};

}
