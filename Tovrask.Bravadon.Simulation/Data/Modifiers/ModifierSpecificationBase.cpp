#include "Tovrask.Bravadon.Simulation/Data/Modifiers/ModifierSpecificationBase.h"

#include "Tovrask.Bravadon.Simulation/Components/Actors.h"
#include "Tovrask.Bravadon.Simulation/Data/Conditions/ConditionSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/DurationModifiers/DurationSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/AbilityAndEventModifiers.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/AttackModifiers.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/DamageAndHealingModifiers.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/HookModifier.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/MindControlModifier.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/MovementModifiers.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/StackOnAttackModifier.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/StatModifiers.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/StatusEffectModifiers.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/SummoningModifiers.h"

namespace Tovrask::Bravadon::Simulation
{
ENUM(ModifierLifetime, VALUE(OneTime), VALUE(OverTime), VALUE(Endless))

using ModifierSpecificationClasses = Classes<ApplyOnTileChangeModifierSpecification,
    ApplyAroundTileChangeModifierSpecification, ActivateAbilityModifierSpecification, AddAbilityModifierSpecification,
    EventTagModifierSpecification, HeroLookAtEventModifierSpecification, HeroTargetEventModifierSpecification,
    DistributeModifierSpecification, ChainAttackModifierSpecification, ReplaceAutoAttackModifier,
    ChargedAttackModifierSpecification, AttackCounterModifierSpecification, InstantAttackModifierSpecification,
    TileAttackModifierSpecification, ShootExplosiveProjectileModifierSpecification, InstantDamageModifier,
    InstantAttackDamageModifier, HealStatusModifierSpecification, PoisonModifierSpecification,
    FireModifierSpecification, InstantKillModifier, SetHealthModifierSpecification, ExplodeModifierSpecification,
    HealModifierSpecification, ReflectDamageModifier, OnDamageReceivedModifierSpecification,
    InstantManaRefillSpecification, HookModifierSpecification, MindControlModifierSpecification,
    ChargeModifierSpecification, KnockbackModifierSpecification, JumpToEnemyModifierSpecification,
    TeleportModifierSpecification, HeroMovementModifierSpecification, FarthestEnemySwitchModifierSpecification,
    AssignEnemyModifierSpecification, AssignLockedTargetModifierSpecification, StackOnAttackModifierSpecification,
    AccuracyModifierSpecification, AttackCooldownModifierSpecification, AttackModifierSpecification,
    AttackSpeedModifierSpecification, CriticalAttackModifierSpecification, CriticalHitDamageBoostModifierSpecification,
    CriticalHitModifierSpecification, DamageDealtModifierSpecification, DamageModifierSpecification,
    DefenseModifierSpecification, DodgeModifierSpecification, DropEnemyDefenseModifierSpecification, HeroPowerModifier,
    ManaRegenerationBoostModifierSpecification, MaxHealthModifierSpecification, RangeModifierSpecification,
    SpeedModifierSpecification, StunModifierSpecification, RootModifierSpecification, FreezeModifierSpecification,
    FearModifierSpecification, BlindedModifierSpecification, DisarmModifierSpecification, StealthModifierSpecification,
    InvulnerableModifierSpecification, TauntEnemyModifierSpecification, UndyingModifierSpecification,
    HoldMovementModifierSpecification, HoldAttackModifier, HoldAbilityActivationModifier,
    HoldEnemyAttacksModifierSpecification, StatusEffectImmunityModifierSpecification, BlockHealingModifierSpecification,
    DeepWoundsModifierSpecification, EnrageModifierSpecification, KnockupModifierSpecification,
    AuraModifierSpecification, SummonUnitModifierSpecification, SpawnUnitModifierSpecification,
    SpawnTileModifierUnitModifierSpecification, ResurrectModifierSpecification, ReplaceChampionModifierSpecification,
    SpecificationSwitchModifierSpecification, TransfigureModifierSpecification, GrowModifierSpecification>;
RECORD_FAMILY(ModifierSpecificationBase, IConfigurableAsset, ModifierSpecificationClasses, FIELD(Lifetime),
    FIELD(Delay), FIELD(Cooldown), FIELD(Duration), FIELD(Conditions), FIELD(DelayModifiers),
    FIELD(DurationModifiers))

bool ModifierSpecificationBase::HasRandomCondition() const
{
    return std::any_of(Conditions.begin(), Conditions.end(),
        [](const ConditionSpecification* condition) { return condition->DrawsRandomNumbers(); });
}

bool ModifierSpecificationBase::AreActorsValid(
    const ModifierActorDataComponent*, const ModifierActorDataComponent* receiver) const
{
    return Is<ChampionComponent>(receiver);
}
}
