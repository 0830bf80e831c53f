#pragma once

#include "Tovrask.Bravadon.Simulation/Data/Modifiers/ModifierSpecificationBase.h"

namespace Tovrask::Bravadon::Simulation
{

struct AttackSpecification;
struct ExplosiveProjectileSpecification;
struct PercentageModifierValue;
struct ReceiverSpecification;

// Only raises an event for the views. It causes no damage.
struct ChainAttackModifierSpecification : ModifierOf<ChainAttackModifierSpecification>
{
    RECORD_TYPE

    void OnCreate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
};

struct ReplaceAutoAttackModifier : ModifierOf<ReplaceAutoAttackModifier>
{
    static constexpr AuthorNeeds Needs{.PassesOn = true};

    const Simulation::AttackSpecification* AttackSpecification = nullptr;

    RECORD_TYPE

    void OnPreUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    bool IsSteady(const ModifierComponent&) const override { return true; }
};

// Attacks when the modifier ends. Until then, the receiver's own attack waits.
struct ChargedAttackModifierSpecification : ModifierOf<ChargedAttackModifierSpecification>
{
    static constexpr AuthorNeeds Needs{.PassesOn = true};

    const Simulation::AttackSpecification* AttackSpecification = nullptr;

    RECORD_TYPE

    void OnUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    void OnDestroy(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
};

struct AttackCounterModifierSpecification : ModifierOf<AttackCounterModifierSpecification>
{
    static constexpr AuthorNeeds Needs{.PassesOn = true};

    const ModifierSpecificationBase* ModifierToApply = nullptr;
    const ReceiverSpecification* Receiver = nullptr;
    int32_t AmountOfAttacksToTrigger = 0;

    RECORD_TYPE

    void OnBeforeAttack(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    void OnCreate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
};

struct InstantAttackModifierSpecification : ModifierOf<InstantAttackModifierSpecification>
{
    static constexpr AuthorNeeds Needs{.Receiver = Actors::OnBoard};

    const Simulation::AttackSpecification* AttackSpecification = nullptr;

    RECORD_TYPE

    void OnUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
};

// Marks a tile and strikes around it when the modifier ends.
struct TileAttackModifierSpecification : ModifierOf<TileAttackModifierSpecification>
{
    static constexpr AuthorNeeds Needs{
        .Receiver = Actors::OnBoard, .Optional = {"AttackDamagePercentage", "DamageOfMaxHealthPercentage"}};

    int32_t Range = 0;                                                    // in tiles, around the chosen tile
    const PercentageModifierValue* AttackDamagePercentage = nullptr;      // in % of the receiver's attack; null means 0
    const PercentageModifierValue* DamageOfMaxHealthPercentage = nullptr; // in % of a victim's MaxHealth; null means 0
    bool TargetEmptyTile = false;
    std::vector<const ModifierSpecificationBase*> HitModifiers;

    RECORD_TYPE

    void OnCreate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    void OnDestroy(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    bool AreActorsValid(const ModifierActorDataComponent*, const ModifierActorDataComponent*) const override;
    BoardTile* GetTargetPosition(TeamComponent* targetTeam, SimulationSystemData& systemData) const;
    static BoardTile* GetEmptyTile(TeamComponent* targetTeam, SimulationSystemData& systemData);
};

struct ShootExplosiveProjectileModifierSpecification : ModifierOf<ShootExplosiveProjectileModifierSpecification>
{
    static constexpr AuthorNeeds Needs{.Instigator = Actors::Champions};

    const ExplosiveProjectileSpecification* ProjectileSpecification = nullptr;
    SingleFix AttackDamagePercentage;            // in % of the shooter's attack
    std::vector<SingleFix> ProjectileSpawnTimes; // seconds after the modifier was created

    RECORD_TYPE

    void OnCreate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    void OnUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;

    void ShootProjectile(ModifierComponent&, ShootExplosiveProjectilesComponent& projectiles, SimulationSystemData&,
        EntityFactory&) const;
    BoardTile& SelectTargetTile(SimulationSystemData& systemData, ShootExplosiveProjectilesComponent& projectiles,
        const ChampionComponent& champion) const;
};

}
