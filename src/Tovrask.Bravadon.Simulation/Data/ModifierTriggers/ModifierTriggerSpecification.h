#pragma once

#include "Tovrask.Bravadon.Simulation/Data/IConfigurableAsset.h"
#include "Tovrask.Bravadon.Simulation/Data/StatusEffects.h"

namespace Tovrask::Bravadon::Simulation
{

struct PercentageModifierValue;
struct SynergyBase;

enum class ModifierTriggerKind
{
    BattleStart,
    PreBattleStart,
    Passive,
    ChampionDied,
    NChampionsDied,
    NChampionsLeftAlive,
    HalfTeamDied,
    FirstAttack,
    ChampionNAttacks,
    ChampionEveryAttack,
    HealthThreshold,
    TeamHealthThreshold,
    Unsummoned,
    ChampionSpawned,
    Timer,
    ChampionHealth,
    Count
};

// Defines when a rule fires. Some events are checked for several kinds of triggers. So EvaluateTrigger returns false
// for a rule with a trigger of another kind.
struct ModifierTriggerSpecification : IConfigurableAsset
{
    RECORD_TYPE

    ModifierTriggerKind Kind() const { return kind; }

protected:
    ModifierTriggerKind kind{};
};

struct BattleStartTriggerSpecification : OfKind<ModifierTriggerSpecification, ModifierTriggerKind::BattleStart>
{
    RECORD_TYPE

    static bool EvaluateTrigger(const LogicalModifierComponent& logicalModifierComponent);
};

struct PreBattleStartTriggerSpecification : OfKind<ModifierTriggerSpecification, ModifierTriggerKind::PreBattleStart>
{
    int32_t Priority = 0; // Rules with a lower priority fire first.

    RECORD_TYPE

    static bool EvaluateTrigger(const LogicalModifierComponent& logicalModifierComponent);
    // Negative when the first rule fires before the second. Both must have this trigger.
    static int32_t Compare(const LogicalModifierComponent& modifier1, const LogicalModifierComponent& modifier2);
};

// Fires at battle start. Also fires for champions that are created later, unless another champion owns the rule.
struct PassiveTriggerSpecification : OfKind<ModifierTriggerSpecification, ModifierTriggerKind::Passive>
{
    RECORD_TYPE

    static bool EvaluateTrigger(const LogicalModifierComponent& logicalModifierComponent);
};

struct ChampionDiedTriggerSpecification : OfKind<ModifierTriggerSpecification, ModifierTriggerKind::ChampionDied>
{
    bool ThisChampion = false; // if true, only the death of the rule's owner counts, and the other members are ignored
    bool ShouldBeEnemy = false;
    const SynergyBase* ChampionType = nullptr;
    const SynergyBase* IgnoreChampionType = nullptr;
    StatusEffects StatusEffectFilter = StatusEffects::None;
    bool TriggerOnlyOnce = false;

    RECORD_TYPE

    static bool EvaluateTrigger(const LogicalModifierComponent& logicalModifierComponent,
        const CounterComponent* counterComponent, const ChampionComponent& deadChampion);
};

struct NChampionsDiedTriggerSpecification : OfKind<ModifierTriggerSpecification, ModifierTriggerKind::NChampionsDied>
{
    int32_t NumberOfChampions = 0;
    bool Repeat = false;
    bool ShouldBeEnemy = false;

    RECORD_TYPE

    static bool EvaluateTrigger(
        const LogicalModifierComponent& logicalModifierComponent, const ChampionComponent& deadChampion);
};

struct NChampionsLeftAliveTriggerSpecification
    : OfKind<ModifierTriggerSpecification, ModifierTriggerKind::NChampionsLeftAlive>
{
    int32_t NumberOfChampions = 0;

    RECORD_TYPE

    static bool EvaluateTrigger(
        const LogicalModifierComponent& logicalModifierComponent, const ChampionComponent& deadChampion);
};

struct HalfTeamDiedTriggerSpecification : OfKind<ModifierTriggerSpecification, ModifierTriggerKind::HalfTeamDied>
{
    bool ShouldBeEnemy = false;

    RECORD_TYPE

    static bool EvaluateTrigger(const LogicalModifierComponent& logicalModifierComponent, const TeamComponent& team);
};

struct FirstAttackTriggerSpecification : OfKind<ModifierTriggerSpecification, ModifierTriggerKind::FirstAttack>
{
    RECORD_TYPE

    static bool EvaluateTrigger(
        const LogicalModifierComponent& logicalModifierComponent, const ChampionComponent& champion);
};

struct ChampionNAttacksTriggerSpecification
    : OfKind<ModifierTriggerSpecification, ModifierTriggerKind::ChampionNAttacks>
{
    int32_t NumberOfAttacks = 0;

    RECORD_TYPE

    static bool EvaluateTrigger(
        const LogicalModifierComponent& logicalModifierComponent, const ChampionComponent& champion);
};

struct ChampionEveryAttackTriggerSpecification
    : OfKind<ModifierTriggerSpecification, ModifierTriggerKind::ChampionEveryAttack>
{
    RECORD_TYPE

    static bool EvaluateTrigger(
        const LogicalModifierComponent& logicalModifierComponent, const ChampionComponent& champion);
};

struct HealthThresholdTriggerSpecification : OfKind<ModifierTriggerSpecification, ModifierTriggerKind::HealthThreshold>
{
    SingleFix Threshold; // A fraction of the maximum health.

    RECORD_TYPE

    static bool EvaluateTrigger(const LogicalModifierComponent& logicalModifierComponent, const Damage& damage);
};

struct TeamHealthThresholdTriggerSpecification
    : OfKind<ModifierTriggerSpecification, ModifierTriggerKind::TeamHealthThreshold>
{
    SingleFix Threshold; // A fraction of the whole team's maximum health.

    RECORD_TYPE

    static bool EvaluateTrigger(const LogicalModifierComponent& logicalModifierComponent, const Damage& damage);
};

struct UnsummonedTriggerSpecification : OfKind<ModifierTriggerSpecification, ModifierTriggerKind::Unsummoned>
{
    RECORD_TYPE

    static bool EvaluateTrigger(
        const LogicalModifierComponent& logicalModifierComponent, const ChampionComponent& champion);
};

struct ChampionSpawnedTriggerSpecification : OfKind<ModifierTriggerSpecification, ModifierTriggerKind::ChampionSpawned>
{
    bool ShouldBeEnemy = false;
    bool ShouldBeSummonOrMinion = false;
    const SynergyBase* ChampionType = nullptr;
    const SynergyBase* IgnoreChampionType = nullptr;

    RECORD_TYPE

    static bool EvaluateTrigger(
        const LogicalModifierComponent& logicalModifierComponent, const ChampionComponent& champion);
};

// TimerTriggerComponent evaluates this trigger at every tick.
struct TimerTriggerSpecification : OfKind<ModifierTriggerSpecification, ModifierTriggerKind::Timer>
{
    SingleFix TimerInSeconds;
    bool ShouldRepeat = false;

    RECORD_TYPE
};

// HealthTriggerComponent evaluates this trigger at every tick, for each champion.
struct ChampionHealthTriggerSpecification : OfKind<ModifierTriggerSpecification, ModifierTriggerKind::ChampionHealth>
{
    bool ShouldBeEnemy = false;
    const PercentageModifierValue* HealthPercentage = nullptr;

    RECORD_TYPE
};

}
