#pragma once

#include "Tovrask.Bravadon.Simulation/Data/IConfigurableAsset.h"

namespace Tovrask::Bravadon::Simulation
{

struct AfterDamageModifier;
struct ModifierSpecificationBase;
struct ProjectileSpecification;
struct ReceiverSpecification;

enum class AttackKind
{
    Melee,
    Range,
    Area,
    ConicRange
};

struct AttackSpecification : IConfigurableAsset
{
    SingleFix Delay; // the longest time from the start of the attack to its strike or shot, in seconds
    bool IsAutoAttack = false;
    bool ShouldUseBaseAttack = false; // uses the attacker's attack value without modifiers
    SingleFix DamageOfAttackMultiplier;
    SingleFix DamageOfMaxHealthMultiplier; // multiplies the target's maximum health
    std::vector<const ModifierSpecificationBase*> HitModifiers;
    std::vector<const ModifierSpecificationBase*> OnKillModifiers;
    std::vector<const AfterDamageModifier*> AfterDamageModifiers;
    const ReceiverSpecification* Receiver; // Authors must set it. In code, the default is the attacker's enemy.

    RECORD_TYPE

    AttackSpecification();
    AttackKind Kind() const { return kind; }

    Damage GetAttackDamage(
        ModifierActorDataComponent* instigator, ChampionComponent* target, IRandomProvider& random) const;
    void RunAttack(
        ModifierActorDataComponent* instigator, EntityFactory& entityFactory, SimulationSystemData& systemsData) const;
    void AttackChampion(ModifierActorDataComponent* instigator, EntityFactory& entityFactory,
        SimulationSystemData& systemsData, ModifierActorDataComponent* receiver) const;
    static void ApplyBeforeAttackModifiers(
        ModifierActorDataComponent* instigator, EntityFactory& entityFactory, SimulationSystemData& systemsData);
    static void ApplyAfterAttackModifiers(
        ModifierActorDataComponent* instigator, EntityFactory& entityFactory, SimulationSystemData& systemsData);

    virtual void OnAttack(ModifierActorDataComponent* instigator, ChampionComponent* receiver,
        EntityFactory& entityFactory, SimulationSystemData& systemsData) const = 0;

protected:
    // Returns the damage together with the modifiers of this attack.
    DamageHit MakeHit(const Damage& damage) const;

    AttackKind kind{};
};

struct MeleeAttackSpecification : OfKind<AttackSpecification, AttackKind::Melee>
{
    RECORD_TYPE

    void OnAttack(
        ModifierActorDataComponent*, ChampionComponent*, EntityFactory&, SimulationSystemData&) const override;
};

struct RangeAttackSpecification : OfKind<AttackSpecification, AttackKind::Range>
{
    const Simulation::ProjectileSpecification* ProjectileSpecification = nullptr;

    RECORD_TYPE

    void OnAttack(
        ModifierActorDataComponent*, ChampionComponent*, EntityFactory&, SimulationSystemData&) const override;
};

struct AreaAttackSpecification : OfKind<AttackSpecification, AttackKind::Area>
{
    int32_t AroundDistance = 0; // In tiles.
    SingleFix CenterDamageMultiplier;
    SingleFix AroundDamageMultiplier;
    bool IgnoreTargetEnemy = false;

    RECORD_TYPE

    void OnAttack(
        ModifierActorDataComponent*, ChampionComponent*, EntityFactory&, SimulationSystemData&) const override;
};

struct ConicRangeAttackSpecification : OfKind<AttackSpecification, AttackKind::ConicRange>
{
    const Simulation::ProjectileSpecification* ProjectileSpecification = nullptr;
    int32_t NumberOfProjectiles = 0;
    int32_t ConeAngleInDegrees = 0;

    RECORD_TYPE

    void OnAttack(
        ModifierActorDataComponent*, ChampionComponent*, EntityFactory&, SimulationSystemData&) const override;
};

}
