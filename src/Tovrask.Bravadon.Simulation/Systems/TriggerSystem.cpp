#include "Tovrask.Bravadon.Simulation/Systems/TriggerSystem.h"

namespace Tovrask::Bravadon::Simulation
{

void TriggerSystem::Init()
{
    Listen(signals.OnChampionFirstAttack, &TriggerSystem::OnChampionFirstAttackHandler);
    Listen(signals.OnChampionReceivedDamage, &TriggerSystem::OnChampionReceiveDamageHandler);
    Listen(signals.OnHalfOfTeamDied, &TriggerSystem::OnHalfOfTeamDiedHandler);
    Listen(signals.OnChampionDied, &TriggerSystem::OnChampionDiedHandler);
    Listen(signals.OnSimulationStateChanged, &TriggerSystem::OnSimulationStateChanged);
    Listen(signals.OnPreStartBattleTriggered, &TriggerSystem::OnPreStartBattleTriggered);
    Listen(signals.OnChampionCreated, &TriggerSystem::OnChampionCreated);
    Listen(signals.OnChampionAttack, &TriggerSystem::OnChampionAttackHandler);
    Listen(signals.OnUnsummonedChampion, &TriggerSystem::OnUnsummonedChampionHandler);
}

void TriggerSystem::Run()
{
    UpdateTimerTriggers();
    UpdateHealthTriggers();
}

void TriggerSystem::UpdateTimerTriggers()
{
    for (auto [timer, logicalModifier] : timerTriggerFilter)
    {
        timer.ElapsedTime += simulationData.FixedDeltaTime;
        if (!timer.EvaluateTrigger())
            continue;

        if (timer.Specification->ShouldRepeat)
            timer.Repeat();
        else
            timer.Entity.RemoveComponent<TimerTriggerComponent>();
        Activate(logicalModifier, /*triggerActor=*/nullptr);
    }
}

void TriggerSystem::UpdateHealthTriggers()
{
    for (auto [trigger, logicalModifier] : healthTriggerFilter)
        for (ChampionComponent& champion : championsFilter)
        {
            if (!trigger.EvaluateTrigger(champion, simulationData, entityFactory))
                continue;

            const auto found = std::ranges::find(trigger.TriggeredChampions, ComponentHandle(&champion));
            if (found != trigger.TriggeredChampions.end())
                continue; // Each champion fires the trigger only once.

            trigger.TriggeredChampions.emplace_back(&champion);
            Activate(logicalModifier, /*triggerActor=*/nullptr);
        }
}

void TriggerSystem::Activate(LogicalModifierComponent& logicalModifier, ChampionComponent* triggerActor)
{
    logicalModifier.Activate(simulationData, entityFactory, triggerActor);
}

// All these triggers are checked in one loop, so that the rules are activated in the order of the filter. This order
// affects the battle.
template<class... Triggers, class... Event>
void TriggerSystem::ActivateRules(ChampionComponent* triggerActor, const Event&... event)
{
    for (LogicalModifierComponent& logicalModifier : logicalModifierFilter.Marked((MarkOf(Triggers::ownKind) | ...)))
        if ((Triggers::EvaluateTrigger(logicalModifier, event...) || ...))
            Activate(logicalModifier, triggerActor);
}

void TriggerSystem::OnChampionFirstAttackHandler(ChampionComponent& champion)
{
    ActivateRules<FirstAttackTriggerSpecification>(&champion, champion);
}

void TriggerSystem::OnChampionReceiveDamageHandler(const Damage& damage)
{
    ActivateRules<HealthThresholdTriggerSpecification, TeamHealthThresholdTriggerSpecification>(
        /*triggerActor=*/nullptr, damage);
}

void TriggerSystem::OnHalfOfTeamDiedHandler(TeamComponent& team)
{
    if (team.AliveChampionsCounter >= 1)
        ActivateRules<HalfTeamDiedTriggerSpecification>(/*triggerActor=*/nullptr, team);
}

void TriggerSystem::OnChampionDiedHandler(ChampionComponent& deadChampion)
{
    for (auto [counter, logicalModifier] : countTriggerFilter)
    {
        if (!ChampionDiedTriggerSpecification::EvaluateTrigger(logicalModifier, &counter, deadChampion))
            continue;

        Activate(logicalModifier, &deadChampion);
        // The counter must increase after the activation. If the activation kills more champions, these deaths can also
        // fire a trigger with TriggerOnlyOnce.
        ++counter.Count;
    }
    ActivateRules<NChampionsDiedTriggerSpecification, NChampionsLeftAliveTriggerSpecification>(
        /*triggerActor=*/nullptr, deadChampion);
}

void TriggerSystem::OnSimulationStateChanged(SimulationState newState)
{
    if (newState == SimulationState::Battle)
        ActivateRules<BattleStartTriggerSpecification, PassiveTriggerSpecification>(/*triggerActor=*/nullptr);
}

void TriggerSystem::OnPreStartBattleTriggered()
{
    std::vector<LogicalModifierComponent*> byPriority;
    for (LogicalModifierComponent& rule : logicalModifierFilter.Marked(MarkOf(ModifierTriggerKind::PreBattleStart)))
        byPriority.push_back(&rule);

    std::ranges::stable_sort(byPriority,
        [](const LogicalModifierComponent* rule1, const LogicalModifierComponent* rule2)
        { return PreBattleStartTriggerSpecification::Compare(*rule1, *rule2) < 0; });
    for (LogicalModifierComponent* rule : byPriority)
        Activate(*rule, /*triggerActor=*/nullptr);
}

void TriggerSystem::OnChampionCreated(ChampionComponent& champion)
{
    // Champions that exist before the battle get their passive rules when it starts.
    if (simulationData.SimulationState() != SimulationState::Battle)
        return;

    constexpr uint32_t marks = MarkOf(ModifierTriggerKind::ChampionSpawned) | MarkOf(ModifierTriggerKind::Passive);
    for (LogicalModifierComponent& logicalModifier : logicalModifierFilter.Marked(marks))
    {
        if (ChampionSpawnedTriggerSpecification::EvaluateTrigger(logicalModifier, champion))
        {
            Activate(logicalModifier, &champion);
            return; // This also skips all later rules, even passive rules. Battles depend on this.
        }

        // Passive rules of other champions are not activated again. Passive rules of heroes, artifacts, synergies and
        // battle modifiers are activated for each new champion, because these rules may affect the new champion.
        const ModifierActorDataComponent* owner = logicalModifier.Instigator;
        const bool isForChampion = owner == &champion || !Is<ChampionComponent>(owner);
        if (isForChampion && PassiveTriggerSpecification::EvaluateTrigger(logicalModifier))
            Activate(logicalModifier, &champion);
    }
}

void TriggerSystem::OnChampionAttackHandler(ChampionComponent& champion)
{
    ActivateRules<ChampionNAttacksTriggerSpecification, ChampionEveryAttackTriggerSpecification>(&champion, champion);
}

void TriggerSystem::OnUnsummonedChampionHandler(ChampionComponent& champion)
{
    ActivateRules<UnsummonedTriggerSpecification>(&champion, champion);
}

}
