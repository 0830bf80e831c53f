/*
 * Ties the concrete modifier classes to their common base and defines the defaults that the kinds
 * share. The classes form one type list, which RECORD_FAMILY receives together with the seven
 * fields that each kind inherits, from Lifetime to DurationModifiers. Since the list names the
 * classes directly, a new kind needs both an entry here and an include of the header that declares
 * it. The two functions at the end serve the code that runs modifiers: one tells whether checking
 * the conditions uses up random numbers, the other whether a modifier may act between two given
 * actors.
 */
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

// Lists the same three values in the same order as the enum in the header, so an additional
// lifetime concerns both places.
ENUM(ModifierLifetime, VALUE(OneTime), VALUE(OverTime), VALUE(Endless))

// clang-format off
using ModifierSpecificationClasses = Classes<
    AccuracyModifierSpecification,
    ActivateAbilityModifierSpecification,
    AddAbilityModifierSpecification,
    ApplyAroundTileChangeModifierSpecification,
    ApplyOnTileChangeModifierSpecification,
    AssignEnemyModifierSpecification,
    AssignLockedTargetModifierSpecification,
    AttackCooldownModifierSpecification,
    AttackCounterModifierSpecification,
    AttackModifierSpecification,
    AttackSpeedModifierSpecification,
    AuraModifierSpecification,
    BlindedModifierSpecification,
    BlockHealingModifierSpecification,
    ChainAttackModifierSpecification,
    ChargeModifierSpecification,
    ChargedAttackModifierSpecification,
    CriticalAttackModifierSpecification,
    CriticalHitDamageBoostModifierSpecification,
    CriticalHitModifierSpecification,
    DamageDealtModifierSpecification,
    DamageModifierSpecification,
    DeepWoundsModifierSpecification,
    DefenseModifierSpecification,
    DisarmModifierSpecification,
    DistributeModifierSpecification,
    DodgeModifierSpecification,
    DropEnemyDefenseModifierSpecification,
    EnrageModifierSpecification,
    EventTagModifierSpecification,
    ExplodeModifierSpecification,
    FarthestEnemySwitchModifierSpecification,
    FearModifierSpecification,
    FireModifierSpecification,
    FreezeModifierSpecification,
    GrowModifierSpecification,
    HealModifierSpecification,
    HealStatusModifierSpecification,
    HeroLookAtEventModifierSpecification,
    HeroMovementModifierSpecification,
    HeroPowerModifier,
    HeroTargetEventModifierSpecification,
    HoldAbilityActivationModifier,
    HoldAttackModifier,
    HoldEnemyAttacksModifierSpecification,
    HoldMovementModifierSpecification,
    HookModifierSpecification,
    InstantAttackDamageModifier,
    InstantAttackModifierSpecification,
    InstantDamageModifier,
    InstantKillModifier,
    InstantManaRefillSpecification,
    InvulnerableModifierSpecification,
    JumpToEnemyModifierSpecification,
    KnockbackModifierSpecification,
    KnockupModifierSpecification,
    ManaRegenerationBoostModifierSpecification,
    MaxHealthModifierSpecification,
    MindControlModifierSpecification,
    OnDamageReceivedModifierSpecification,
    PoisonModifierSpecification,
    RangeModifierSpecification,
    ReflectDamageModifier,
    ReplaceAutoAttackModifier,
    ReplaceChampionModifierSpecification,
    ResurrectModifierSpecification,
    RootModifierSpecification,
    SetHealthModifierSpecification,
    ShootExplosiveProjectileModifierSpecification,
    SpawnTileModifierUnitModifierSpecification,
    SpawnUnitModifierSpecification,
    SpecificationSwitchModifierSpecification,
    SpeedModifierSpecification,
    StackOnAttackModifierSpecification,
    StatusEffectImmunityModifierSpecification,
    StealthModifierSpecification,
    StunModifierSpecification,
    SummonUnitModifierSpecification,
    TauntEnemyModifierSpecification,
    TeleportModifierSpecification,
    TileAttackModifierSpecification,
    TransfigureModifierSpecification,
    UndyingModifierSpecification>;
// clang-format on

RECORD_FAMILY(ModifierSpecificationBase, IConfigurableAsset, ModifierSpecificationClasses, FIELD(Lifetime),
    FIELD(Delay), FIELD(Cooldown), FIELD(Duration), FIELD(Conditions), FIELD(DelayModifiers),
    FIELD(DurationModifiers))

bool ModifierSpecificationBase::HasRandomCondition() const
{
    // Only asks the conditions about their nature and does not evaluate them, so the call itself
    // draws no random number. The search stops at the first match: if the second of three
    // conditions is random, the third is not asked. An empty list gives false. The pointers are
    // not checked, so the list must not contain null.
    return std::any_of(Conditions.begin(), Conditions.end(),
        [](const ConditionSpecification* condition) { return condition->DrawsRandomNumbers(); });
}

// The default for kinds that do not override it. The instigator has no name here because it plays
// no part: whoever causes the effect, the answer depends on the receiver. This agrees with the
// defaults of AuthorNeeds, which allow all actors as instigators but just champions as receivers.
// A kind that is meant for heroes or other actors has to override this function as well as its
// Needs.
bool ModifierSpecificationBase::AreActorsValid(
    const ModifierActorDataComponent*, const ModifierActorDataComponent* receiver) const
{
    return Is<ChampionComponent>(receiver);
}

}
